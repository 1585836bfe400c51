import { expect, logIn, open, screenOf, test } from './visit';

test('Oper Hollin sells the seats of a lottery, against the clock', async ({
  page,
  context,
  baseURL,
}) => {
  await context.addCookies([{ name: 'edition', value: 'hollin', url: baseURL }]);
  await open(page, '/performances/102');
  const screen = screenOf(page);
  await screen
    .getByRole('button', { name: /Losplätze verfügbar/ })
    .nth(3)
    .tap();
  await screen.getByRole('button', { name: /Karten zum regulären Preis/ }).tap();
  await page.getByRole('link', { name: 'Beste Plätze ohne Saalplan wählen' }).press('Enter');
  await screen.getByRole('button', { name: 'Komfort' }).tap();
  await expect(screen.getByRole('status')).toContainText('im Warenkorb: 1.');
  await screen.getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'cards+hollin@demo.test');

  await expect(screen.getByRole('timer')).toContainText(/Noch 19 Minuten/);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await screen.getByRole('button', { name: 'Jetzt kaufen' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
  await expect(page).toHaveURL(/\/finishedorder\?eventId=102&performanceId=10204/);
});
