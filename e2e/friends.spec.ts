import { Page } from '@playwright/test';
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

test('an invitation makes two visitors friends', async ({ page, otherPage }) => {
  const [mira, paula] = ['exist', 'paula'].map((name) => `${name}+${Date.now()}@demo.test`);
  const sheet = await findFriend(page, mira);
  await sheet.getByLabel('E-Mail').fill(paula);
  await sheet.getByRole('button', { name: 'Weiter' }).tap();
  await sheet.getByRole('button', { name: 'Einladung senden' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).tap();
  await expect(button(page, 'Paula Sandmann')).toHaveCount(2);

  const otherSheet = await findFriend(otherPage, paula);
  await otherSheet.getByRole('button', { name: 'Zurück' }).tap();
  await button(otherPage, 'Mira Sonntag').first().tap();
  await otherPage.getByRole('alertdialog').getByRole('button', { name: 'Annehmen' }).tap();
  await expect(button(otherPage, 'Mira S.')).toBeVisible();

  await open(page, '/app/community');
  await expect(button(page, 'Paula S.')).toBeVisible();
});
