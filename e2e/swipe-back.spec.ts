import { Page } from '@playwright/test';
import { expect, logIn, screenOf, test } from './visit';

type Point = [x: number, y: number];

/** Where pages can be pulled away from the left edge. */
test.use({
  userAgent:
    'Mozilla/5.0 (iPhone; CPU iPhone OS 16_4 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
});

async function drag(page: Page, ...[start, ...way]: Point[]): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: Point[]) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([x, y]) => ({ x, y })),
    });
  await touch('touchStart', start);
  for (const point of way) await touch('touchMove', point);
  await touch('touchEnd');
}

const swipeBack = (page: Page) =>
  drag(page, ...Array.from({ length: 11 }, (_, step): Point => [5 + 30 * step, 500]));

/** With the left thumb, and a little slanted: the kit takes it for a swipe that is taken back. */
const scroll = (page: Page) => drag(page, [25, 620], [35, 614], [48, 606]);

test('whoever scrolls or swipes back between cart and checkout loses nothing', async ({
  page,
  setMood,
}) => {
  test.slow();
  await page.goto('/bestseat/301/30104');
  // Chromium has a swipe of its own, which an app on a phone has not.
  await page.addStyleTag({ content: 'html { overscroll-behavior-x: none }' });
  const category = screenOf(page).getByRole('button', { name: 'Komfort' });
  for (const count of [1, 2]) {
    await category.tap();
    await expect(screenOf(page).getByRole('status')).toContainText(`im Warenkorb: ${count}.`);
  }
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'exist+swipe@demo.test');
  const bluecode = screenOf(page).getByRole('radio', { name: 'Bluecode' });
  await bluecode.tap();

  const change = screenOf(page).getByRole('button', { name: 'Ändern' });
  const confirm = screenOf(page).getByRole('button', { name: 'Zur Bezahlung' });
  await change.tap();
  await expect(page.locator('.ion-page-hidden nv-checkout-cart')).toBeAttached();
  await setMood('/api/v2/reservation/performance/30104/isbookable::1000:1');
  await confirm.tap();
  await scroll(page);
  await expect(page).toHaveURL(/\/payment\/checkout\//);

  await change.tap();
  await expect(confirm).toBeEnabled();
  // A page can't be pulled while it is still coming.
  await expect(page.locator('.ion-page-hidden nv-checkout-cart')).toBeAttached();
  await swipeBack(page);
  await expect(page).toHaveURL(/\/payment\/checkout\//);
  await expect(bluecode).toBeChecked();
});
