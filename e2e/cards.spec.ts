import { expect, logIn, open, screenOf, test } from './visit';

test('a new card goes from the fields of its processor to the account, and away again', async ({
  page,
}) => {
  await open(page, '/app/user/payment/info');
  await logIn(page, 'exist+new-card@demo.test');

  const cards = screenOf(page).locator('nv-credit-card-item');
  await expect(cards).toHaveCount(2);
  await screenOf(page).getByRole('button', { name: 'Hinzufügen' }).tap();
  const sheet = page.locator('nv-add-cc-modal');
  const field = (title: string) => sheet.frameLocator(`iframe[title=${title}]`);
  const goOn = (name: string) => sheet.getByRole('button', { name }).tap();
  await field('Kartennummer').getByRole('textbox').fill('4242 4242 4242 4241');
  await goOn('Weiter');
  await field('Jahr').getByRole('combobox').selectOption({ index: 3 });
  await goOn('Weiter');
  await field('Prüfnummer').getByRole('textbox').fill('123');
  await goOn('Karte speichern');
  await expect(page.getByText('Schau bitte noch einmal auf die Kartennummer.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  await goOn('Zurück');
  await goOn('Zurück');
  await field('Kartennummer').getByRole('textbox').fill('4242 4242 4242 4242');
  await goOn('Weiter');
  await goOn('Weiter');
  await goOn('Karte speichern');
  await expect(cards).toHaveCount(3);

  await cards.last().getByRole('button', { name: 'Karte mit Endziffern 4242 löschen' }).tap();
  await page.getByRole('button', { name: 'Ja' }).tap();
  await expect(cards).toHaveCount(2);
});

test('the page takes scripts from nobody but the vendors of its edition', async ({ page }) => {
  await open(page);
  await expect(page.locator('ion-tab-bar')).toBeVisible();
  const refused = await page.evaluate(
    () =>
      new Promise((resolve) => {
        addEventListener('securitypolicyviolation', ({ blockedURI }) => resolve(blockedURI));
        const script = document.createElement('script');
        script.src = 'https://js.stripe.com/v3/';
        document.head.append(script);
      }),
  );
  expect(refused).toBe('https://js.stripe.com/v3/');
});
