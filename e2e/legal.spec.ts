/*
 * Opens two legal pages and checks what stands there while the answer is awaited, once it has
 * come, and when it fails.
 */
import { expect, open, screenOf, test } from './visit';

test('shows the terms at their address, however late they come', async ({ page, setMood }) => {
  // Set before the page opens, as its first request may follow at once.
  await setMood('/api/saleschannels::2000');
  await open(page, '/gtc');
  const terms = screenOf(page);
  await expect(terms.getByRole('progressbar')).toBeVisible();
  await expect(
    terms.getByRole('heading', { name: 'Allgemeine Geschäftsbedingungen' }),
  ).toBeVisible();
  await expect(terms.getByRole('progressbar')).toHaveCount(0);

  await terms.getByRole('link', { name: 'Zurückgeben' }).tap();
  // Focus has to move along with the page.
  await expect(terms.getByRole('heading', { name: 'Zurückgeben' })).toBeFocused();
});

test('says so when the privacy policy cannot be loaded', async ({ page, setMood }) => {
  await setMood('/api/saleschannels:503');
  await open(page, '/privacy');
  await expect(screenOf(page).getByRole('alert')).toContainText('nicht erreichbar');
  await expect(screenOf(page).getByRole('progressbar')).toHaveCount(0);
});
