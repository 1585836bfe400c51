import { Page } from '@playwright/test';
import { setTimeout as sleep } from 'node:timers/promises';
import { drag, timeFrames } from './bench-frames';

/** An evening in the concert hall of 2,500 seats. */
const PLAN = '/seatplan/701/70101?ionic:animated=false';
const MIDDLE = { x: 195, y: 450 };

/** Times that the page notes itself: the way to this process would count as well. */
interface Notes {
  drawn?: number;
  taps: number[];
  marks: number[];
}
type Noting = Window & typeof globalThis & { notes: Notes };

function takeNotes(): void {
  const notes: Notes = { taps: [], marks: [] };
  (window as Noting).notes = notes;
  addEventListener('touchend', ({ timeStamp }) => notes.taps.push(timeStamp), true);
  new MutationObserver(() => {
    if (document.querySelector('[id^="seat_"]')) notes.drawn ??= performance.now();
    const marks = document.querySelectorAll('.minitickets').length;
    while (notes.marks.length < marks) notes.marks.push(performance.now());
  }).observe(document, { childList: true, subtree: true });
}

const readNotes = (page: Page): Promise<Notes> =>
  page.evaluate(() => (window as unknown as Noting).notes);

/** Three seats that a finger can reach. */
const findSeats = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('circle[id^="seat_"]')]
      .map((seat) => {
        const { x, y, width } = seat.getBoundingClientRect();
        return { seat, x: x + width / 2, y: y + width / 2 };
      })
      .filter(({ seat, x, y }) => document.elementFromPoint(x, y) === seat)
      .slice(0, 3)
      .map(({ x, y }) => ({ x, y })),
  );

/** From the plan's answer to the first price: how the largest plan feels under a finger. */
export async function measureSeatplan(page: Page): Promise<Record<string, number>> {
  // The compiler's helper for names is not there in the page.
  await page.addInitScript('globalThis.__name = (value) => value');
  await page.addInitScript(takeNotes);
  const devtools = await page.context().newCDPSession(page);
  let requests = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/simulateprice')) requests++;
  });

  await page.goto(`http://127.0.0.1:${process.env['PORT']}${PLAN}`);
  await page.locator('circle[id^="seat_"]').first().waitFor({ state: 'attached' });
  await sleep(1500);
  const answered = await page.evaluate(
    () =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).find(({ name }) =>
        name.includes('/seatplan/new/'),
      )!.responseEnd,
  );
  const { drawn = Infinity } = await readNotes(page);

  const pinchBy = (scaleFactor: number) =>
    devtools.send('Input.synthesizePinchGesture', {
      ...MIDDLE,
      scaleFactor,
      relativeSpeed: 300,
      gestureSourceType: 'touch',
    });
  const pinch = await timeFrames(page, () => pinchBy(4));
  const pan = await timeFrames(page, () => drag(devtools, MIDDLE));
  // A tap on small seats only brings them nearer, one on a plan that still runs only stops it.
  await pinchBy(1.5);
  await sleep(1500);

  const before = (await readNotes(page)).taps.length;
  for (const { x, y } of await findSeats(page)) {
    await page.touchscreen.tap(x, y);
    // Nobody is quicker from one seat to the next.
    await sleep(200);
  }
  await sleep(2500);
  const { taps, marks } = await readNotes(page);
  const waits = taps.slice(before).map((time, index) => marks[index] - time);
  if (requests !== 1) throw new Error(`Three quick taps asked for ${requests} prices, not one`);
  return {
    'Seat plan of 2,500, answer to all seats (800 at most)': drawn - answered,
    'Seat plan of 2,500, a frame while pinching (18 at most)': pinch,
    'Seat plan of 2,500, a frame while panning (18 at most)': pan,
    'Seat plan of 2,500, tap to mark (100 at most)': Math.max(...waits),
  };
}
