/*
 * Plays a finger on a phone with raw touch events, to check what a sideways pull moves: the page,
 * something inside it, or nothing. The helpers build on each other: drag sends the events, swipe
 * lays a straight line of points for it, and swipeBack starts that line at the left edge. A test
 * opens its page first and stops the browser's own swipe second, because an added style lives only
 * as long as its document. Before a pull, the tests often wait for the page below to be hidden,
 * which shows that the new one has arrived.
 */
import { Locator, Page } from '@playwright/test';
import { chooseSeat, expect, logIn, screenOf, test } from './visit';

type Point = [x: number, y: number];

/** Where pages can be pulled away from the left edge. */
test.use({
  userAgent:
    'Mozilla/5.0 (iPhone; CPU iPhone OS 16_4 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
});

/**
 * Needs at least a starting point. The first point puts the finger down, the others move it, and
 * it is lifted wherever the last one left it. Taps of the test library can't be held and moved
 * like this, hence the DevTools session, which works in Chromium only.
 */
async function drag(page: Page, ...[start, ...way]: Point[]): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  // The list names the fingers that are on the glass, so touchEnd goes out with an empty one, as
  // the protocol wants it.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: Point[]) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([x, y]) => ({ x, y })),
    });
  await touch('touchStart', start);
  // One after the other: sent together, the moves could not be relied on to arrive in the order of
  // the way.
  for (const point of way) await touch('touchMove', point);
  await touch('touchEnd');
}

/**
 * Eleven points make one touch and ten moves. From 5 to 305 the finger goes down at 5 and passes
 * 35, 65 and so on in steps of 30; from 350 to 50 the same steps lead to the left. The height
 * stays the same throughout.
 */
const swipe = (page: Page, from: number, to: number, y: number) =>
  drag(page, ...Array.from({ length: 11 }, (_, n): Point => [from + ((to - from) * n) / 10, y]));

/**
 * Down 5 pixels from the left edge, then 300 to the right, at a height of 500.
 */
const swipeBack = (page: Page) => swipe(page, 5, 305, 500);

/** What is tapped next comes while a finger already pulls at the page. */
const swipeBeforeScript = (page: Page) =>
  page.route(
    '**/*.js',
    async (script) => {
      // The script is held back until the finger has been lifted, so the swipe falls between the
      // tap and the code that the tap asked for. The route has to be set before that tap, and it
      // serves one script only: later ones load as usual.
      await swipeBack(page);
      await script.continue();
    },
    { times: 1 },
  );

/** Chromium has a swipe of its own, which an app on a phone has not. */
const stopBrowserSwipe = (page: Page) =>
  page.addStyleTag({ content: 'html { overscroll-behavior-x: none }' });

/** With the left thumb, and a little slanted: the kit takes it for a swipe that is taken back. */
const scroll = (page: Page) => drag(page, [25, 620], [35, 614], [48, 606]);

test('whoever scrolls or swipes back between cart and checkout loses nothing', async ({
  page,
  setMood,
}) => {
  // Gives the test three times the usual time.
  test.slow();
  await page.goto('/bestseat/301/30104');
  await stopBrowserSwipe(page);
  const category = screenOf(page).getByRole('button', { name: 'Komfort' });
  // The second tap waits until the first ticket is counted, so that the two can't run into each
  // other.
  for (const count of [1, 2]) {
    await category.tap();
    await expect(screenOf(page).getByRole('status')).toContainText(`im Warenkorb: ${count}.`);
  }
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'exist+swipe@demo.test');
  const bluecode = screenOf(page).getByRole('radio', { name: 'Bluecode' });
  // Chosen before the ways to the cart and back, so that the last line can tell whether the
  // checkout kept it.
  await bluecode.tap();

  const change = screenOf(page).getByRole('button', { name: 'Ändern' });
  const confirm = screenOf(page).getByRole('button', { name: 'Zur Bezahlung' });
  await swipeBeforeScript(page);
  await change.tap();
  // The checkout is still in the document but covered: despite the swipe, the screen behind
  // "Ändern" has opened.
  await expect(page.locator('.ion-page-hidden nv-checkout-cart')).toBeAttached();
  // Comes before the tap, because the cookie goes along only with requests that start after it is
  // set.
  await setMood('/api/v2/reservation/performance/30104/isbookable::1000:1');
  await confirm.tap();
  // Nothing is awaited between the tap and this, so the finger moves while the way to the checkout
  // may still be under way. The address afterwards shows that the tap was not lost.
  await scroll(page);
  await expect(page).toHaveURL(/\/payment\/checkout\//);

  await change.tap();
  await expect(confirm).toBeEnabled();
  // A page can't be pulled while it is still coming.
  await expect(page.locator('.ion-page-hidden nv-checkout-cart')).toBeAttached();
  // This time nothing is loading, so the swipe really uncovers the checkout.
  await swipeBack(page);
  await expect(page).toHaveURL(/\/payment\/checkout\//);
  await expect(bluecode).toBeChecked();
});

test('at the door the second ticket gives way to the first, and then the page', async ({
  page,
}) => {
  await page.goto('/app/user/order-overview');
  await stopBrowserSwipe(page);
  await logIn(page, 'exist+drag@demo.test');
  await screenOf(page).getByRole('button', { name: 'Die Mondfischer' }).tap();
  // Finds the counters "1 / 2" and "2 / 2". They are looked up anew at each use, so they may move
  // in between.
  const [first, second] = [1, 2].map((n) => screenOf(page).getByText(`${n} / 2`));
  await expect(first).toBeInViewport();
  // Until the overview is covered, the ticket page may still be sliding in.
  await expect(page.locator('nv-order-overview.ion-page-hidden')).toBeAttached();
  await swipe(page, 350, 50, 500);
  await expect(second).toBeInViewport({ ratio: 1 });
  // While the tickets still move, the browser takes the next finger for a scroll.
  await second.hover({ trial: true });
  // The same swipe twice, with two results: from the second ticket it leads to the first, and from
  // there, with no ticket before it, to the overview.
  await swipeBack(page);
  await expect(first).toBeInViewport({ ratio: 1 });
  await swipeBack(page);
  await expect(page).toHaveURL(/order-overview$/);
});

test('a calendar and a row of days move in place of the page, which takes its sheet along', async ({
  page,
}) => {
  await page.goto('/app/home/host/3');
  await stopBrowserSwipe(page);
  // The venue's calendar beside it may have the same evening.
  const programme = screenOf(page).locator('[role="tabpanel"]:not([inert])');
  const card = programme.getByRole('button', { name: 'Der Rauchmelder' }).first();
  await card.tap();
  await expect(page.locator('nv-host-container.ion-page-hidden')).toBeAttached();
  const days = screenOf(page).locator('nv-performance-carousel');
  // Touches count from the top of the visible area, so the part is scrolled there before it is
  // measured. With a top of 400 and a height of 80 the finger goes to 440. A part that is not
  // visible has no box, and the test would stop here.
  const middleOf = async (part: Locator) => {
    await part.scrollIntoViewIfNeeded();
    const { y, height } = (await part.boundingBox())!;
    return y + height / 2;
  };
  const firstDay = days.getByRole('button').first();
  await swipe(page, 350, 50, await middleOf(days));
  await expect(firstDay).not.toBeInViewport();
  // Starts near the left edge, but the row has been moved on and can still come back: it takes the
  // swipe, and the page stays.
  await swipe(page, 20, 320, await middleOf(days));
  await expect(firstDay).toBeInViewport({ ratio: 1 });

  // The page is swiped away while the price list is still loading. When the same card is opened
  // again, no sheet may turn up late.
  await swipeBeforeScript(page);
  await screenOf(page).getByRole('button', { name: 'Preisliste' }).tap();
  await expect(page).toHaveURL(/\/host\/3$/);
  await card.tap();
  await expect(page).toHaveURL(/\/performances\/301/);
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await screenOf(page).locator('ion-segment-button', { hasText: 'Kalender' }).tap();
  // Stands for whatever day comes first in the part that is not inert. After a swipe that is
  // another day, which is why the label is compared and not the element.
  const monday = screenOf(page).locator('nv-calendar section:not([inert]) .day').first();
  const shown = (await monday.getAttribute('aria-label'))!;
  // On its first page it would let the page go back.
  await swipe(page, 350, 50, await middleOf(monday));
  await expect(monday).not.toHaveAttribute('aria-label', shown);
  // Back to the first label, and the address below shows that only the calendar has moved.
  await swipe(page, 40, 340, await middleOf(monday));
  await expect(monday).toHaveAttribute('aria-label', shown);
  await expect(page).toHaveURL(/\/performances\/301/);
});

test('a package is not left in the middle of its steps', async ({ page }) => {
  await page.goto('/app/home/package/502');
  await stopBrowserSwipe(page);
  await screenOf(page).getByRole('button', { name: 'Paket zusammenstellen' }).tap();
  await logIn(page, 'exist+steps@demo.test');
  const road = page.locator('nv-package-reservation-container');
  await road.getByRole('button', { name: 'Hinzufügen' }).tap();
  await expect(road.getByRole('status')).toContainText('1');
  await road.getByRole('button', { name: 'Weiter zu den Abenden' }).tap();
  // The first slot opens by itself.
  await page.locator('ion-modal nv-back-button').tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // Should change nothing. The back button then still leads to the step before, where "Weiter zu
  // den Abenden" is shown; had the page been left, it would not be there.
  await swipeBack(page);
  // Chromium takes a tap right after a swipe for its end.
  await road.locator('nv-back-button').click();
  await expect(road.getByRole('button', { name: 'Weiter zu den Abenden' })).toBeVisible();
});

test('the seat plan keeps its place under its menu, and the chosen seat', async ({ page }) => {
  await page.goto('/app/home/performances/501');
  await stopBrowserSwipe(page);
  await screenOf(page).locator('nv-performance-carousel').getByRole('button').last().tap();
  await screenOf(page).getByRole('button', { name: 'Tickets wählen' }).tap();
  await chooseSeat(page.locator('#zoomLayer circle[id^="seat_"]').first());
  await expect(page.locator('.minitickets')).toHaveCount(1);
  await page.getByRole('button', { name: 'Ticketoptionen' }).tap();
  const option = page.getByText('Plätze zeigen');
  // The menu has to be fully open before the swipe, or the finger would meet it on its way.
  await expect(option).toBeInViewport({ ratio: 1 });
  await swipeBack(page);
  await option.click();
  // Still one: the seat chosen before the menu was opened has survived the swipe.
  await expect(page.locator('.minitickets')).toHaveCount(1);
});
