/*
 * Goes back and forth through the browser's history with pages that it keeps alive, first for the
 * same user and then after logging out. Both full page loads matter, since only a document that
 * was left can be kept.
 */
import { findChromium } from '../tools/chromium';
import { expect, logIn, open, screenOf, test } from './visit';

// Otherwise the tests' browser forgets each page that is left.
test.use({
  launchOptions: {
    executablePath: findChromium(),
    ignoreDefaultArgs: ['--disable-back-forward-cache'],
  },
});

test('a page that the browser has kept stays for its user, and nobody else sees it', async ({
  page,
}) => {
  await open(page, '/app/user/order-overview');
  await logIn(page, 'exist+back@demo.test');
  await screenOf(page).getByRole('button', { name: 'Die Mondfischer' }).tap();
  const ticket = screenOf(page).getByText('Ticket 1 von 2');
  await expect(ticket).toBeVisible();
  // A mark that only this document carries: loaded afresh, the page would not have this title.
  await page.evaluate(() => (document.title = 'kept'));

  await open(page, '/app/user');
  const logOut = screenOf(page).getByText('Abmelden', { exact: true });
  await expect(logOut).toBeVisible();
  // The timer lets evaluate return before the page is left; otherwise the call could fail along
  // with its document.
  await page.evaluate(() => setTimeout(() => history.back()));
  await expect(page).toHaveTitle('kept');
  await expect(page.locator('body')).toHaveCSS('opacity', '1');
  await expect(ticket).toBeVisible();

  await page.evaluate(() => setTimeout(() => history.forward()));
  await logOut.tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
  await page.waitForURL(/\/app\/home/);
  // Skips the user page and aims at the ticket, where the login has to appear instead.
  await page.evaluate(() => setTimeout(() => history.go(-2)));
  await expect(page.locator('nv-login')).toBeVisible();
  await expect(page.getByText('Ticket 1 von 2')).toHaveCount(0);
});
