/*
 * Measures in a real browser how smoothly the calendar can be dragged and how long typing in the
 * search blocks the page. Each measurement opens its own route of the locally served app, waits
 * until the screen is ready, acts like a user, and returns one number under a label that names its
 * limit. The calendar is given a full month by rewriting the platform's answer on its way, while
 * the search works with the answers as they come.
 */
import { Page } from '@playwright/test';
import { DateTime } from 'luxon';
import { EventItem } from '../src/store/model/event';
import { drag, timeFrames } from './bench-frames';

const EVENINGS = 300;
/** The app has started, and the screen comes to rest. */
const REST = 2000;
const TERM = 'Der gläserne Admiral';

/** A month in a large city, made of the evenings that the platform has. */
function fillMonth(items: EventItem[]): EventItem[] {
  // The coming month lies wholly in the future, on whatever day this runs.
  const month = DateTime.now().plus({ months: 1 }).startOf('month');
  return Array.from({ length: EVENINGS }, (_, index) => {
    // The events are repeated in turn until there are enough, so at least one is needed. The index
    // as id keeps the copies of one performance apart.
    const event = items[index % items.length];
    // Spreads the evenings evenly: in a month of 30 days each day gets ten, and index 299 gives
    // 29.9, so 29, the last day counted from 0.
    const day = Math.floor((index * month.daysInMonth!) / EVENINGS);
    const date = month.plus({ days: day, hours: 19 }).toISO()!;
    return {
      ...event,
      selectedPerformance: { ...event.selectedPerformance!, id: `${index}`, date },
    };
  });
}

/** A month that follows the finger to and fro. */
export async function measureCalendar(page: Page): Promise<Record<string, number>> {
  // Gives the page a global __name that hands back its argument, before the page's own scripts
  // run, so that functions evaluated there can call it.
  await page.addInitScript('globalThis.__name = (value) => value');
  // Must be in place before goto, or the first answer would reach the calendar unchanged. The real
  // answer is fetched, and only its items are replaced.
  await page.route('**/api/events?*', async (route) => {
    const answer = await (await route.fetch()).json();
    await route.fulfill({ json: { ...answer, items: fillMonth(answer.items) } });
  });
  await page.goto(`http://127.0.0.1:${process.env['PORT']}/app/calendar?ionic:animated=false`);
  await page.locator('nv-event-calendar article').first().waitFor();
  await page.getByRole('button', { name: 'Monat zeigen' }).tap();
  const days = page.locator('nv-calendar section:not([inert]) .grid');
  // nth counts from 0, so this waits for the twenty-eighth element. Measured earlier, the box
  // could be that of a grid still being filled.
  await days.locator('i').nth(27).waitFor();
  const { x, y, width, height } = (await days.boundingBox())!;
  const devtools = await page.context().newCDPSession(page);
  const middle = { x: x + width / 2, y: y + height / 2 };
  const frame = await timeFrames(page, () => drag(devtools, middle));
  return { 'Calendar month of 300 evenings, a frame while dragging (18 at most)': frame };
}

/** A long term, letter by letter, each of which asks the platform. */
export async function measureSearch(page: Page): Promise<Record<string, number>> {
  await page.addInitScript('globalThis.__name = (value) => value');
  await page.goto(`http://127.0.0.1:${process.env['PORT']}/app/home/search?ionic:animated=false`);
  const field = page.getByRole('searchbox');
  await field.waitFor();
  // The observer is told only of tasks from its start onwards. Waiting for the network and for a
  // rest first keeps the work of starting up out of the result.
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(REST);
  // The durations are kept as measures on the page's own performance timeline, where the later
  // evaluate can find them: the two calls share no variables.
  await page.evaluate(() => {
    // Only what lasts 50 ms or longer is told.
    new PerformanceObserver((list) =>
      list
        .getEntries()
        .forEach(({ duration }) => performance.measure('blocked', { start: 0, duration })),
    ).observe({ type: 'longtask' });
  });
  // The pause of 100 ms between keys lets the page react to each letter, as it would to a person
  // typing.
  await field.pressSequentially(TERM, { delay: 100 });
  await page.locator('nv-search-result-item').first().waitFor();
  // The leading 0 is the result when no long task was seen; without it Math.max would give
  // -Infinity.
  const longest = await page.evaluate(() =>
    Math.max(0, ...performance.getEntriesByName('blocked').map(({ duration }) => duration)),
  );
  return { 'Search, longest wait while typing (50 at most)': longest };
}
