/*
 * Buys three evenings as one package: the visitor adds it, fills a slot per evening in a sheet,
 * and pays for them together. The position of a name in `evenings` is also that of its slot, so
 * the order of the list matters. The sheet has to be gone before the next slot is tapped.
 */
import { expect, logIn, open, screenOf, test } from './visit';

test('three evenings at the opera are put together and paid at once', async ({ page }) => {
  // For each evening the platform looks for the best seats.
  test.slow();
  await open(page, '/app/home/package/502');
  await screenOf(page).getByRole('button', { name: 'Paket zusammenstellen' }).tap();
  await logIn(page, 'cards+package@demo.test');

  const road = page.locator('nv-package-reservation-container');
  await road.getByRole('button', { name: 'Hinzufügen' }).tap();
  await expect(road.getByRole('status')).toContainText('1');
  await road.getByRole('button', { name: 'Weiter zu den Abenden' }).tap();

  const slots = road.locator('nv-package-select-events-item');
  const sheet = page.locator('nv-page-package-reservation-selection-flow');
  const evenings = ['Nebelhorn', 'Landgang', 'Das Kontor der Stimmen'];
  for (const [index, evening] of evenings.entries()) {
    // The first slot opens by itself.
    if (index) await slots.nth(index).getByRole('button').first().tap();
    await sheet.getByRole('button', { name: evening }).tap();
    // Buttons that can't be pressed yet are passed over; the tap waits until there is one that
    // can.
    await sheet.getByRole('button', { name: 'Wählen', disabled: false }).first().tap();
    await expect(sheet).toHaveCount(0);
    await expect(slots.nth(index)).toContainText(/Platz \d/);
  }

  await road.getByRole('button', { name: 'Weiter zur Bezahlung' }).tap();
  for (const evening of evenings) await expect(road.locator('nv-cart')).toContainText(evening);
  await road.getByRole('button', { name: 'Jetzt kaufen' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
  // `test.slow()` prolongs the test as a whole but not a single expectation, hence a limit of its
  // own.
  await expect(page).toHaveURL(/\/finishedorder/, { timeout: 20_000 });
});
