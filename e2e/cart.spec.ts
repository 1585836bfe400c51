import { Locator } from '@playwright/test';
import { chooseSeat, expect, logIn, open, screenOf, test } from './visit';

test('a discount and a voucher stay with their tickets on the way to the plan and back', async ({
  page,
}) => {
  // Three times the app waits for a quiet second before it reserves.
  test.slow();
  await open(page, '/seatplan/101/10102');
  const seats = page.locator('#zoomLayer circle[id^="seat_"]');
  await chooseSeat(seats.first());
  await expect(page.locator('.minitickets')).toHaveCount(1);
  await seats.nth(1).tap();
  await expect(page.locator('.minitickets')).toHaveCount(2);
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'exist+cart@demo.test');

  // The login, a quiet second and the first sight of the cart.
  await expect(page).toHaveURL(/\/cart\/101\/10102/, { timeout: 15_000 });
  const cart = page.locator('nv-page-cart-configuration');
  const tickets = cart.locator('nv-cart-config-element');
  await expect(tickets).toHaveCount(2);
  const discount = async (ticket: Locator) => {
    await ticket.getByRole('button').tap();
    await page.locator('ion-popover').getByRole('button', { name: 'Ändern' }).tap();
    await page.getByRole('radio', { name: 'Studierende' }).tap();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  };
  await discount(tickets.first());
  await expect(tickets.filter({ hasText: 'Studierende' })).toHaveCount(1);
  const confirm = cart.getByRole('button', { name: 'Zur Bezahlung' });
  await expect(confirm).toBeEnabled();
  const sum = await cart.locator('header strong').textContent();

  await cart.getByRole('button', { name: 'Zurück' }).tap();
  await expect(page.locator('.minitickets')).toHaveCount(2);
  await expect(page.locator('nv-ticket-container .sum')).toHaveText(`Summe: ${sum}`);
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await expect(tickets.filter({ hasText: 'Studierende' })).toHaveCount(1);
  await expect(cart.locator('header strong')).toHaveText(sum!);

  await cart.locator('ion-segment-button', { hasText: 'Gutscheine' }).tap();
  await cart.getByRole('checkbox', { name: 'Danke fürs Weitersagen' }).tap();
  await expect(cart.locator('nv-cart-bill')).toContainText('- 10,00 €');
  await confirm.tap();
  await expect(page).toHaveURL(/\/payment\/checkout\/101\/10102/);
  const bluecode = screenOf(page).getByRole('radio', { name: 'Bluecode' });
  await bluecode.tap();

  // The browser's own button brings back what is in the cart now, and what was changed just before.
  await screenOf(page).getByRole('button', { name: 'Ändern' }).tap();
  await expect(confirm).toBeEnabled();
  await cart.locator('ion-segment-button', { hasText: 'Tickets' }).tap();
  await discount(tickets.filter({ hasNotText: 'Studierende' }));
  await expect(tickets.filter({ hasText: 'Studierende' })).toHaveCount(2);
  await page.goBack();
  await expect(screenOf(page).locator('nv-cart').getByText('Studierende')).toHaveCount(2);
  await expect(bluecode).toBeChecked();

  // Another look at the cart leaves the way to pay as it was chosen.
  await screenOf(page).getByRole('button', { name: 'Ändern' }).tap();
  await confirm.tap();
  await expect(bluecode).toBeChecked();
});
