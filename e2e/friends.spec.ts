import { Page } from '@playwright/test';
import { knowDevice } from './known-device';
import { expect, logIn, open, screenOf, test } from './visit';

const button = (page: Page, name: string) =>
  screenOf(page).getByRole('button', { name, exact: true });

/** Who isn't logged in yet gets there by way of the login. */
async function findFriend(page: Page, email: string) {
  await open(page, '/app/community');
  await button(page, 'Hinzufügen').tap();
  await logIn(page, email);
  return page.locator('nv-obtain-other-user');
}

test('an invitation makes two visitors friends', async ({ page, browser, context, baseURL }) => {
  const [mira, paula] = ['exist', 'paula'].map((name) => `${name}+${Date.now()}@demo.test`);
  const sheet = await findFriend(page, mira);
  await sheet.getByLabel('E-Mail').fill(paula);
  await sheet.getByRole('button', { name: 'Weiter' }).tap();
  await sheet.getByRole('button', { name: 'Einladung senden' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).tap();
  await expect(button(page, 'Paula Sandmann')).toHaveCount(2);

  const other = await browser.newContext();
  await knowDevice(other, baseURL!);
  await other.addCookies(await context.cookies());
  const window = await other.newPage();
  const otherSheet = await findFriend(window, paula);
  await otherSheet.getByRole('button', { name: 'Zurück' }).tap();
  await button(window, 'Mira Sonntag').first().tap();
  await window.getByRole('alertdialog').getByRole('button', { name: 'Annehmen' }).tap();
  await expect(button(window, 'Mira S.')).toBeVisible();
  await other.close();

  await open(page, '/app/community');
  await expect(button(page, 'Paula S.')).toBeVisible();
});
