import { readFileSync } from 'node:fs';
import { expect, logIn, open, screenOf, test } from './visit';

test('a user changes picture, name and language', async ({ page }) => {
  const button = (name: string) => screenOf(page).getByRole('button', { name });
  await open(page, '/app/user');
  await button('Anmelden oder registrieren').tap();
  await logIn(page, 'patron+profile@demo.test');

  const choosing = page.waitForEvent('filechooser');
  await button('Profilbild ändern').tap();
  // Without a UTF-8 locale the browser finds no file below a folder with an umlaut.
  const buffer = readFileSync('docs/home.png');
  await (await choosing).setFiles({ name: 'home.png', mimeType: 'image/png', buffer });
  // There is nothing to cut before the photo is drawn.
  await expect(page.locator('.ngx-ic-cropper')).toBeVisible();
  await page.getByRole('button', { name: 'Bestätigen' }).tap();
  const picture = screenOf(page).locator('.avatar img');
  await expect(picture).toHaveAttribute('src', /profilepicture/);
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0);

  await button('Profil bearbeiten').tap();
  const town = screenOf(page).getByRole('textbox', { name: /^Ort/ });
  await town.fill('Potsdam');
  await button('Speichern').tap();
  await expect(page.getByText('Gespeichert.')).toBeVisible();
  await expect(town).toBeFocused();
  await button('Speichern').tap();
  await expect(page.getByText('Es hat sich nichts geändert.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  await button('Zurück').tap();

  await screenOf(page).locator('ion-select').first().tap();
  await page.getByRole('radio', { name: 'English' }).tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  await page.getByRole('tab', { name: 'Profile' }).tap();
  await button('Edit profile').tap();
  await expect(screenOf(page).getByRole('textbox', { name: 'City' })).toHaveValue('Potsdam');
});
