/*
 * Signs an account up for a membership that wants both sides of an identity card, from a first tap
 * that is refused to the message of success.
 */
import { expect, logIn, open, screenOf, test } from './visit';

test('somebody under 30 becomes a member of the Young Stage', async ({ page }) => {
  await open(page, '/app/home/subscription-sign-up/83');
  await logIn(page, 'exist+young@demo.test');
  const screen = screenOf(page);
  await expect(page).toHaveTitle('Unter 30? Dann auf die Junge Bühne.');
  const signUp = screen.getByRole('button', { name: 'Jetzt Mitglied werden' });
  await signUp.tap();
  await expect(page.getByText('Wähl bitte einen Ausweis aus')).toBeVisible();

  await screen.getByRole('radio', { name: 'Personalausweis' }).tap();
  await signUp.tap();
  for (const side of ['Vorderseite', 'Rückseite']) {
    await expect(page.getByRole('alertdialog')).toContainText(side);
    // Waiting begins before the tap, or the chooser could open unheard.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Ok' }).tap();
    // The word itself serves as content, so the two files differ although both are called id.png.
    const buffer = Buffer.from(side);
    await (await chooser).setFiles({ name: 'id.png', mimeType: 'image/png', buffer });
  }
  await expect(screen.getByText('Die Anmeldung wird geprüft')).toBeVisible();
  await expect(screen.getByRole('heading', { name: 'Geschafft!' })).toBeVisible();
  await screen.getByRole('button', { name: 'Schließen' }).tap();
  await expect(page).toHaveURL(/\/app\/home$/);
});
