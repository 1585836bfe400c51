import { Page } from '@playwright/test';
import { expect, open, screenOf, test } from './visit';

const groupRequest = (url: string) => url.includes('/api/queryitem/client?groupId=11');

/** A finger from the middle of the screen downwards. */
async function pull(page: Page): Promise<void> {
  const device = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 195, y }] : [] });
  await touch('touchStart', 300);
  for (let y = 310; y <= 700; y += 10) await touch('touchMove', y);
  await touch('touchEnd');
}

test('shows what is on in a region, down to one event', async ({ page }) => {
  await open(page);
  const screen = screenOf(page);
  await expect(screen.getByText('Die Mondfischer')).toBeVisible();
  await expect(screen.getByRole('button', { name: /Haus der Kinder/ }).first()).toBeVisible();
  await page.screenshot({ path: 'dist/shots/home.png' });

  await screen.getByRole('button', { name: 'Region wechseln' }).click();
  await page.getByRole('radio', { name: 'Hamburg' }).click();
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(screen.getByRole('heading', { name: 'Hey Hamburg,' })).toBeVisible();
  await expect(screen.getByRole('button', { name: /Kajüte/ }).first()).toBeVisible();
  await expect(screen.getByText('Die Mondfischer')).toBeHidden();
  await page.waitForLoadState('networkidle');

  const refreshed = page.waitForResponse((response) => groupRequest(response.url()));
  await pull(page);
  await refreshed;
  await expect(screen.locator('ion-refresher')).not.toHaveClass(/refresher-refreshing/);

  await screen.getByRole('button', { name: /Die ganze Spielzeit/ }).click();
  const list = page.locator('nv-event-list-page');
  await expect(list.getByRole('listitem')).toHaveCount(20);
  await list.getByRole('listitem').last().scrollIntoViewIfNeeded();
  await expect(list.getByRole('listitem')).toHaveCount(40);

  await list.getByRole('listitem').nth(25).click();
  await expect(page).toHaveURL(/\/app\/home\/performances\/\d+\/\d+/);
});

test('opens the cards of a group as a grid, and leads back to it', async ({ page }) => {
  await open(page);
  await screenOf(page).getByRole('button', { name: 'Worauf hast Du Lust?' }).click();
  const cards = page.locator('nv-page-category-list').getByRole('listitem');
  await expect(cards).toHaveCount(8);
  // Nobody gives a card a height here.
  for (const card of await cards.all())
    expect((await card.boundingBox())?.height).toBeGreaterThan(100);

  await cards.filter({ hasText: 'Oper' }).click();
  const list = page.locator('nv-event-list-page');
  await expect(list.getByRole('heading', { name: 'Oper', exact: true })).toBeVisible();
  await list.getByRole('button', { name: 'Zurück' }).click();
  await expect(list).toHaveCount(0);
  await expect(cards.first()).toBeVisible();
});

test('says what is missing and where nothing is on, and tries again when pulled', async ({
  page,
  setMood,
}) => {
  await setMood('/api/queryitem/client:500::1|/api/events:empty');
  await open(page);
  await expect(screenOf(page).getByText('Das lässt sich gerade nicht laden.')).toBeVisible();
  // It follows a finger only some moments after it is there.
  await expect(async () => {
    await pull(page);
    await expect(screenOf(page).getByText('Die Mondfischer')).toBeVisible({ timeout: 3000 });
  }).toPass();
  const note = screenOf(page).getByText('Gerade ist hier nichts auf dem Spielplan.');
  await expect(note.first()).toBeVisible();
});
