// How long a visitor with a slow phone waits. Needs the built app: npm run build && npm run bench
import { chromium, devices, Page } from '@playwright/test';
import { knowDevice } from '../e2e/known-device';
import { measureCalendar, measureSearch } from './bench-calendar';
import { measureSeatplan } from './bench-seatplan';
import { measureTicket } from './bench-ticket';
import { findChromium } from './chromium';

const RUNS = 5;
const SLOWER = 4;
const port = (process.env['PORT'] ??= '4174');

/** Milliseconds under the names to print. */
type Figures = Record<string, number>;

/** From nothing to the first event on the home tab. */
async function measureHome(page: Page): Promise<Figures> {
  await page.addInitScript(() =>
    new MutationObserver((_, observer) => {
      if (!document.querySelector('nv-event-item-text-outside button')) return;
      observer.disconnect();
      requestAnimationFrame(() => performance.mark('event card'));
    }).observe(document, { childList: true, subtree: true }),
  );
  await page.goto(`http://127.0.0.1:${port}/`);
  await page.waitForFunction(() => performance.getEntriesByName('event card').length);
  await page.waitForLoadState('networkidle');
  return page.evaluate(async () => {
    const largest = await new Promise<PerformanceEntry>((resolve) =>
      new PerformanceObserver((list) => resolve(list.getEntries().at(-1)!)).observe({
        type: 'largest-contentful-paint',
        buffered: true,
      }),
    );
    const [firstPaint] = performance.getEntriesByName('first-paint');
    const [card] = performance.getEntriesByName('event card');
    return {
      'Home tab, Largest Contentful Paint': largest.startTime,
      'Home tab, first paint to first event card': card.startTime - firstPaint.startTime,
    };
  });
}

const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)];

await import('../demo/main');
const browser = await chromium.launch({ executablePath: findChromium() });
for (const measure of [
  measureHome,
  measureSeatplan,
  measureTicket,
  measureCalendar,
  measureSearch,
]) {
  const runs: Figures[] = [];
  for (let run = 0; run < RUNS; run++) {
    // Nothing is cached, as after the first start.
    const context = await browser.newContext({ ...devices['Pixel 7'], locale: 'de-DE' });
    await knowDevice(context, `http://127.0.0.1:${port}`);
    const page = await context.newPage();
    const device = await context.newCDPSession(page);
    await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    runs.push(await measure(page));
    await context.close();
  }
  for (const name of Object.keys(runs[0]))
    console.log(`${name}: ${Math.round(median(runs.map((figures) => figures[name])))} ms`);
}
await browser.close();
process.exit();
