/*
 * Goes through the slides of the introduction and the choice of a city, then reloads to see that
 * both are remembered.
 */
import { expect, open, screenOf, test } from './visit';

test.use({ isNewcomer: true });

test('welcomes a newcomer, asks for the city, and opens the app there', async ({ page }) => {
  await open(page);
  await page.waitForURL(/\/intro/);
  const next = screenOf(page).getByRole('button', { name: 'Weiter', exact: true });
  const dots = page.locator('nv-intro .swiper-pagination-bullet');
  for (let slide = 1; slide < 5; slide++) {
    // There is a button per slide: the first round clicks button 0 and expects dot 1 to be active,
    // the last one button 3 and dot 4.
    await next.nth(slide - 1).click();
    await expect(dots.nth(slide)).toHaveClass(/active/);
  }
  await screenOf(page).getByRole('button', { name: 'Los geht’s' }).click();
  await page.getByRole('radio', { name: 'Hamburg' }).click();
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(page).toHaveURL(/\/app\/home/);
  await expect(page.getByRole('heading', { name: 'Hey Hamburg' })).toBeVisible();

  await page.reload();
  await expect(page.getByRole('heading', { name: 'Hey Hamburg' })).toBeVisible();
  await expect(page).toHaveURL(/\/app\/home/);
});
