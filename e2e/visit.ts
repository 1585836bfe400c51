import { expect, Locator, Page, test as base } from '@playwright/test';
import { knowDevice, listKept } from './known-device';

/** Changes how the platform answers this visitor: see demo/mood.ts. */
export type SetMood = (mood: string) => Promise<void>;

/**
 * A visitor of their own for each test. The test fails when the platform refused a request, because
 * the app and the platform must speak the same interface, and when the page reported an error.
 */
export const test = base.extend<{
  isNewcomer: boolean;
  /** Of somebody else, with a device of their own. */
  otherPage: Page;
  setMood: SetMood;
  watched: void;
}>({
  isNewcomer: [false, { option: true }],
  context: async ({ context, baseURL, isNewcomer }, use) => {
    if (!isNewcomer) await knowDevice(context, baseURL ?? '');
    await use(context);
  },
  otherPage: async ({ browser, context, baseURL }, use) => {
    const other = await browser.newContext();
    await knowDevice(other, baseURL ?? '');
    await other.addCookies(await context.cookies());
    await use(await other.newPage());
    await other.close();
  },
  setMood: async ({ context, baseURL }, use) => {
    await use((mood) => context.addCookies([{ name: 'mood', value: mood, url: baseURL }]));
  },
  watched: [
    async ({ context, page, baseURL }, use, { testId, retry }) => {
      await context.addCookies([{ name: 'visitor', value: `${testId}-${retry}`, url: baseURL }]);
      const errors: string[] = [];
      page.on('pageerror', (error) => errors.push(error.message));
      await use();
      expect(errors).toEqual([]);
      expect(await (await context.request.get('/demo/refused')).json()).toEqual([]);
    },
    { auto: true },
  ],
});

/** Pages that are covered stay in the document: this is the one a visitor sees. */
export const screenOf = (page: Page) =>
  page.locator('.ion-page:not(.ion-page-hidden):not(ion-app):not(:has(.ion-page))').last();

export const open = (page: Page, address = '/') => page.goto(`${address}?ionic:animated=false`);

/** The device keeps things a moment after they are shown: a reload before that would lose them. */
export const expectKept = (page: Page, ...names: string[]) =>
  expect.poll(() => listKept(page)).toEqual(expect.arrayContaining(names));

/** The notice of it is loaded while there is a network, some time after the start. */
export async function loseNetwork(page: Page): Promise<void> {
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => name.includes('/notice-')),
  );
  await page.context().setOffline(true);
}

/**
 * In the sheet that is open. What follows a "+" in the address makes an account of its own, and each
 * try has another one: the second must not find what the first has bought.
 */
export async function logIn(page: Page, email: string): Promise<void> {
  const { retry, repeatEachIndex } = test.info();
  // Friends find each other by theirs, which is a number.
  const ownEmail = email.replace(/(\+\D+)@/, `$1-${repeatEachIndex}-${retry}@`);
  const sheet = page.locator('nv-login');
  await sheet.getByLabel('E-Mail').fill(ownEmail);
  await sheet.getByRole('button', { name: 'Weiter' }).tap();
  await sheet.getByRole('textbox', { name: 'Passwort' }).fill('Vorhang1');
  await sheet.getByRole('button', { name: 'Anmelden' }).tap();
}

/** Where seats are too small for a finger, the first tap brings them nearer and the next one chooses. */
export async function chooseSeat(seat: Locator): Promise<void> {
  await seat.tap();
  // Sooner it would be a double tap.
  await seat.page().waitForTimeout(600);
  await expect(seat.page().locator('.minitickets')).toHaveCount(0);
  await seat.tap();
}

export { expect };
