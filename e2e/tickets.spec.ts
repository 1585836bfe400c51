/*
 * Checks that tickets shown once can be opened again from what the device has kept. Both tests log
 * in with a network, wait until the orders are stored, cut the connection and reload, so that what
 * appears then can't come from the platform. The second one also ends the session in between.
 */
import { BrowserContext, Page } from '@playwright/test';
import { expect, expectKept, logIn, open, screenOf, test } from './visit';

/** The app's own files are on the phone. */
const loseNetwork = (context: BrowserContext) =>
  context.route(/\/(api|www|pictures)\//, (route) => route.abort('internetdisconnected'));

const findOrder = (page: Page) => screenOf(page).getByRole('button', { name: 'Die Mondfischer' });

test('a ticket opens at the door without a network', async ({ page, context }) => {
  await open(page, '/app/user/order-overview');
  await logIn(page, 'exist+door@demo.test');
  await expect(findOrder(page)).toBeVisible();
  await expectKept(page, 'currentOrderItemList', 'orderOwner');

  await loseNetwork(context);
  await page.reload();
  await findOrder(page).tap();
  await expect(screenOf(page).getByText('Ticket 1 von 2')).toBeVisible();
  await screenOf(page).getByRole('button', { name: 'Code größer zeigen' }).first().tap();
  await expect(page.locator('nv-image-modal img')).toBeInViewport({ ratio: 1 });
});

test('it does so, too, when the platform has ended the session', async ({ page, context }) => {
  // Listens before the page opens, or the request could be over already. It is awaited further
  // down, for its headers.
  const request = page.waitForRequest(/\/api\/order\/mytickets/);
  await open(page, '/app/user/order-overview');
  await logIn(page, 'exist+over@demo.test');
  await expect(findOrder(page)).toBeVisible();
  await expectKept(page, 'currentOrderItemList', 'orderOwner');
  const type = { 'content-type': 'application/vnd.wqv.user.v1+json' };
  // The type comes last, so it replaces the one that the app had sent.
  const headers = { ...(await (await request).allHeaders()), ...type };
  // Sent beside the page but with its cookies: the session ends without the app being told.
  await context.request.get('/api/logout', { headers });

  // Where one can log in, that comes first.
  const lastRequest = page.waitForResponse(/\/api\/devices/);
  await page.reload();
  await expect(
    screenOf(page).getByRole('button', { name: 'Anmelden oder registrieren' }).first(),
  ).toBeVisible();
  // The reload has to finish its talk with the platform before the network goes.
  await lastRequest;
  await loseNetwork(context);
  await page.reload();
  await findOrder(page).tap();
  await expect(screenOf(page).getByText('Ticket 1 von 2')).toBeVisible();
});
