/*
 * Takes one account through registration, logout and a second login, in a single test because the
 * last part needs the password set in the middle one. The sheet for logging in is the same locator
 * throughout: a button opens it at first, the address of a ticket later. Both times it has to be
 * gone once the visitor is known. Requests for a login are counted on the side and compared at the
 * end.
 */
import { expect, open, screenOf, test } from './visit';

test('a newcomer registers, leaves with a password, and comes back with it', async ({ page }) => {
  // The time makes the address a new one in each run, so that it isn't registered yet.
  const email = `new+${Date.now()}@demo.test`;
  let logins = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/api/login')) logins++;
  });
  const sheet = page.locator('nv-login');

  await open(page, '/app/user');
  await screenOf(page).getByRole('button', { name: 'Anmelden oder registrieren' }).tap();
  await sheet.getByLabel('E-Mail').fill(email);
  await sheet.getByRole('button', { name: 'Weiter' }).tap();
  await sheet.getByLabel('Vorname').fill('anna');
  await sheet.getByLabel('Nachname').fill('berg');
  await sheet.getByRole('button', { name: 'Registrieren' }).tap();
  await expect(page.getByText('Bestätige noch Deine E-Mail-Adresse')).toBeVisible();
  await expect(sheet).toHaveCount(0);

  // Without a password there would be no way back.
  await screenOf(page).getByRole('button', { name: 'Abmelden' }).tap();
  const prompt = page.locator('nv-logout-password-prompt');
  await prompt.getByLabel('Neues Passwort').fill('Vorhang1');
  // Differs from the first entry in its last character, so the prompt has to stay and say so.
  await prompt.getByLabel('Passwort wiederholen').fill('Vorhang2');
  await prompt.getByRole('button', { name: 'Abmelden' }).tap();
  await expect(prompt.getByText('Die beiden Passwörter sind nicht gleich.')).toBeVisible();
  await prompt.getByLabel('Passwort wiederholen').fill('Vorhang1');
  await prompt.getByRole('button', { name: 'Abmelden' }).tap();
  await expect(page).toHaveURL(/\/app\/home$/);

  // A ticket asks who comes.
  await open(page, '/myticket/9');
  const password = sheet.getByRole('textbox', { name: 'Passwort' });
  // An account from a social network may get a password, too, and so may one of any other kind.
  for (const kind of ['social', 'logout']) {
    await sheet.getByLabel('E-Mail').fill(`${kind}@demo.test`);
    await sheet.getByRole('button', { name: 'Weiter' }).tap();
    await expect(password).toBeFocused();
    await sheet.getByRole('button', { name: 'Zurück' }).tap();
    await expect(password).toHaveCount(0);
  }

  await sheet.getByLabel('E-Mail').fill(email);
  await sheet.getByRole('button', { name: 'Weiter' }).tap();
  await expect(password).toBeFocused();
  await password.fill('Vorhang2');
  await sheet.getByRole('button', { name: 'Anmelden' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(sheet.getByText('E-Mail-Adresse oder Passwort ist falsch.')).toBeVisible();
  await password.fill('Vorhang1');
  await password.press('Enter');
  await expect(page).toHaveURL(/\/app\/user\/ticket-details\/9/);
  await expect(sheet).toHaveCount(0);
  // One for 'Vorhang2', which is refused, and one for 'Vorhang1': neither registering nor going
  // back and forth between address and password may add to them.
  expect(logins).toBe(2);
});
