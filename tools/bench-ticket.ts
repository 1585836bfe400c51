import { Page } from '@playwright/test';
import { DEMO_LOGIN } from '../demo/accounts/accounts';

type Noting = Window & typeof globalThis & { opened?: number; shown?: number };

/** The device writes what it has shown, and the screen comes to rest. */
const REST = 2000;

/** From the tap on an order to the frame that has its code. */
function takeNotes(): void {
  const page = window as Noting;
  addEventListener('click', ({ timeStamp }) => (page.opened = timeStamp), true);
  new MutationObserver(async (_, observer) => {
    const code = document.querySelector<HTMLImageElement>('nv-ticket-single .code img');
    if (!code) return;
    observer.disconnect();
    await code.decode();
    requestAnimationFrame((time) => (page.shown = time));
  }).observe(document, { childList: true, subtree: true });
}

/** A visitor at the door: the app starts again without a network, and has the tickets it once saw. */
export async function measureTicket(page: Page): Promise<Record<string, number>> {
  await page.addInitScript('globalThis.__name = (value) => value');
  await page.addInitScript(takeNotes);
  // A cancelled one has no code.
  const orders = page.locator('nv-order-item:not(:has(.cancelled))');
  await page.goto(`http://127.0.0.1:${process.env['PORT']}/app/user/order-overview`);
  const sheet = page.locator('ion-modal');
  for (const [type, text] of Object.entries(DEMO_LOGIN)) {
    await sheet.locator(`input[type=${type}]`).fill(text);
    await page.keyboard.press('Enter');
  }
  await orders.first().waitFor();
  await page.waitForTimeout(REST);

  // The app's own files are on the phone.
  await page.route(/\/(api|www|pictures)\//, (route) => route.abort('internetdisconnected'));
  await page.reload();
  await orders.first().waitFor();
  await page.waitForTimeout(REST);
  await orders.first().locator('button, ion-card').first().click();
  await page.waitForFunction(() => (window as Noting).shown);
  const time = await page.evaluate(() => {
    const { opened = 0, shown = 0 } = window as Noting;
    return shown - opened;
  });
  return { 'Stored ticket without a network, tap to code': time };
}
