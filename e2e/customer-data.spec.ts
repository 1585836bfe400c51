import { expect, logIn, open, screenOf, test } from './visit';

test('a house that asks for data gets them before it reserves', async ({ page }) => {
  await open(page, '/bestseat/303/30302');
  const screen = screenOf(page);
  await screen.getByRole('button', { name: 'Komfort' }).tap();
  await expect(screen.getByRole('status')).toContainText('Tickets im Warenkorb: 1');
  await screen.getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'exist+statement@demo.test');

  const form = page.locator('nv-personal-information-form-page');
  await expect(form.getByLabel('Vorname')).toHaveValue('Mira');
  await expect(form.getByLabel('Was genau?')).toBeHidden();
  await form.getByText('Ich habe etwas gesehen').tap();
  await form.getByRole('textbox', { name: 'Was genau?' }).fill('Tür vier stand offen.');
  await form.getByRole('button', { name: 'Speichern' }).tap();
  // What is missing says so, and takes the focus.
  await expect(form.getByText('Das fehlt noch.')).toHaveCount(1);
  const choice = form.getByRole('button', { name: 'Wo warst Du um acht?' });
  await expect(choice).toBeFocused();
  await page.keyboard.press('Enter');
  await page.getByRole('radio', { name: 'Im Foyer' }).tap();
  await form.getByRole('button', { name: 'Speichern' }).tap();
  await expect(page).toHaveURL(/\/payment\/checkout\/303\/30302/);
});
