import { BrowserContext, Page } from '@playwright/test';

/** Makes the device that of somebody who has been here before: the app opens without its onboarding. */
export async function knowDevice(context: BrowserContext, origin: string): Promise<void> {
  const page = await context.newPage();
  // An address of the same origin that doesn't start the app.
  await page.goto(`${origin}/assets/images/icon.svg`);
  await page.evaluate(
    () =>
      new Promise<void>((resolve, reject) => {
        // As the app's storage makes it.
        const opening = indexedDB.open('app', 2);
        opening.onerror = () => reject(opening.error);
        opening.onupgradeneeded = () => {
          for (const store of ['_ionickv', 'local-forage-detect-blob-support'])
            opening.result.createObjectStore(store);
        };
        opening.onsuccess = () => {
          const writing = opening.result.transaction('_ionickv', 'readwrite');
          writing.objectStore('_ionickv').put(true, 'intro-shown');
          writing.onabort = () => reject(writing.error);
          writing.oncomplete = () => resolve();
        };
      }),
  );
  await page.close();
}

/** Under which names the device of a visitor keeps something now. */
export const listKept = (page: Page): Promise<unknown[]> =>
  page.evaluate(
    () =>
      new Promise((resolve) => {
        const opening = indexedDB.open('app');
        opening.onsuccess = () => {
          const reading = opening.result
            .transaction('_ionickv')
            .objectStore('_ionickv')
            .getAllKeys();
          reading.onsuccess = () => {
            opening.result.close();
            resolve(reading.result);
          };
        };
      }),
  );
