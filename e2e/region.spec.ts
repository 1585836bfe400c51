import { expect, open, screenOf, test } from './visit';

test("starts in the region of the session's user, and comes back to the chosen one", async ({
  page,
}) => {
  const reported: (string | null)[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname === '/api/user/region') reported.push(searchParams.get('regionId'));
  });
  const region = (name: string) => page.getByRole('radio', { name });
  const openPicker = () => screenOf(page).getByRole('button', { name: 'Region wechseln' }).click();

  await open(page);
  await openPicker();
  await expect(region('Berlin')).toBeChecked();
  await region('Hamburg').click();
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect.poll(() => reported).toEqual(['1', '2']);

  await page.waitForLoadState('networkidle');
  await page.reload();
  await page.waitForLoadState('networkidle');
  await openPicker();
  await expect(region('Hamburg')).toBeChecked();
  expect(reported).toEqual(['1', '2']);
});

test('the chosen region goes along into a new account, and stays after the logout', async ({
  page,
}) => {
  const greeting = screenOf(page).getByRole('heading', { name: 'Hey Hamburg' });
  await open(page);
  await screenOf(page).getByRole('button', { name: 'Region wechseln' }).click();
  await page.getByRole('radio', { name: 'Hamburg' }).click();
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(greeting).toBeVisible();

  await open(page, '/app/user');
  await screenOf(page).getByRole('button', { name: 'Anmelden oder registrieren' }).tap();
  const sheet = page.locator('nv-login');
  await sheet.getByLabel('E-Mail').fill(`jan.tal.${Date.now()}@demo.test`);
  await sheet.getByRole('button', { name: 'Weiter' }).tap();
  await expect(sheet.getByLabel('Vorname')).toHaveValue('Jan');
  for (const password of await sheet.getByRole('textbox', { name: 'Passwort' }).all())
    await password.fill('Vorhang1');
  await sheet.getByRole('button', { name: 'Registrieren' }).tap();
  // What either of them changed would still be there.
  await screenOf(page).getByRole('button', { name: 'Abmelden' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
  await expect(page).toHaveURL(/\/app\/home$/);
  await expect(greeting).toBeVisible();
});
