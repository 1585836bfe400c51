import { expect, logIn, open, screenOf, test } from './visit';

test('a ticket opens at the door without a network', async ({ page, context }) => {
  await open(page, '/app/user/order-overview');
  await logIn(page, 'exist+door@demo.test');
  const order = screenOf(page).getByRole('button', { name: 'Die Mondfischer' });
  await expect(order).toBeVisible();
  await page.waitForTimeout(1000);

  // The app starts again. Its own files are on the phone.
  await context.route(/\/(api|www|pictures)\//, (route) => route.abort('internetdisconnected'));
  await page.reload();
  await order.tap();
  await expect(screenOf(page).getByText('Ticket 1 von 2')).toBeVisible();
  await screenOf(page).getByRole('button', { name: 'Code größer zeigen' }).first().tap();
  await expect(page.locator('nv-image-modal img')).toBeInViewport({ ratio: 1 });
});
