import { Locator, Page } from '@playwright/test';
import { expect, expectKept, loseNetwork, open, screenOf, test } from './visit';

const sessionRequest = (url: string) => url.endsWith('/api/cookie');

/** Nothing comes from this address before the returned function is called. */
async function holdBack(page: Page, address: string): Promise<() => void> {
  let deliver = () => undefined as void;
  const delivery = new Promise<void>((resolve) => (deliver = resolve));
  await page.route(address, async (route) => {
    await delivery;
    await route.continue();
  });
  return deliver;
}

test('opens the session and stands on the home tab', async ({ page }) => {
  const session = page.waitForResponse((response) => sessionRequest(response.url()));
  await open(page);
  expect((await session).status()).toBe(200);
  await expect(page).toHaveURL(/\/app\/home/);
  await expect(page.locator('ion-tab-button')).toHaveText([
    'Entdecken',
    'Kalender',
    'Häuser',
    'Community',
    'Profil',
  ]);
  await expect(page.getByRole('tab', { name: 'Entdecken', selected: true })).toBeVisible();
  await page.screenshot({ path: 'dist/shots/start.png' });
});

test.describe('in English', () => {
  test.use({ locale: 'en-US' });

  test('speaks the language of the device', async ({ page }) => {
    await open(page);
    await expect(page.getByRole('tab', { name: 'Discover' })).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('lang', 'en-GB');
  });

  test('shows neither keys nor German while the texts are on their way', async ({ page }) => {
    const deliver = await holdBack(page, '**/i18n/en.json');
    // Offline as far as the app knows: its notice needs a text at once.
    await page.addInitScript('Object.defineProperty(navigator, "onLine", { get: () => false })');
    const session = page.waitForResponse((response) => sessionRequest(response.url()));
    await open(page);
    await session;
    expect((await page.locator('ion-tab-button').allTextContents()).join('').trim()).toBe('');
    deliver();
    await expect(page.getByRole('tab', { name: 'Discover' })).toBeVisible();
    await expect(page.getByText('No connection')).toBeVisible();
  });
});

test('comes back with the session of the last visit', async ({ page }) => {
  const first = page.waitForResponse((response) => sessionRequest(response.url()));
  await open(page);
  const { cookies, user } = await (await first).json();
  // The device stores them a moment after the answer.
  await expect(async () => {
    const next = page.waitForResponse((response) => sessionRequest(response.url()));
    await page.reload();
    const answer = await next;
    expect(answer.request().postDataJSON().cookies).toEqual(cookies);
    expect((await answer.json()).user.id).toBe(user.id);
  }).toPass();
});

test('a browser that keeps nothing shows the app all the same, and in another language', async ({
  page,
}) => {
  await page.addInitScript(() => {
    for (const name of ['indexedDB', 'localStorage', 'sessionStorage'])
      Object.defineProperty(window, name, {
        get: () => {
          throw new DOMException('Access is denied for this document.', 'SecurityError');
        },
      });
  });
  await open(page);
  await screenOf(page).getByRole('button', { name: 'Überspringen' }).tap();
  await page.getByRole('radio', { name: 'Hamburg' }).tap();
  await page.getByRole('button', { name: 'Speichern' }).tap();
  await page.getByRole('tab', { name: 'Profil' }).tap();
  await screenOf(page).locator('ion-select').first().tap();
  await page.getByRole('radio', { name: 'English' }).tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByRole('heading', { name: 'Hey Hamburg' })).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Discover' })).toBeVisible();
});

test('knows the visitor when the device opens its data at the second try only', async ({
  page,
}) => {
  await page.addInitScript(() => {
    const open = indexedDB.open.bind(indexedDB);
    indexedDB.open = () => {
      indexedDB.open = open;
      const request = { error: new DOMException('Internal error') } as unknown as IDBOpenDBRequest;
      setTimeout(() => request.onerror?.(new Event('error')));
      return request;
    };
  });
  await open(page);
  await expect(screenOf(page).getByText('Die Mondfischer')).toBeVisible();
});

test('shows the top of the home tab before the platform has answered', async ({ page }) => {
  await open(page);
  const premiere = screenOf(page).getByText('Die Mondfischer');
  await expect(premiere).toBeVisible();
  await expect(screenOf(page).getByText('Konzerthalle Süd').first()).toBeVisible();
  await expectKept(page, 'home');
  const deliver = await holdBack(page, '**/api/cookie');
  await page.reload();
  await expect(premiere).toBeVisible();
  await expect(screenOf(page).getByText('Konzerthalle Süd')).toHaveCount(0);

  // It is that of the last visit: a page that opens from it asks for today's.
  const record = page.waitForRequest(/singleitem/);
  await screenOf(page).getByRole('button', { name: 'Abend' }).tap();
  const list = page.locator('nv-event-list-page');
  await expect(list).toBeVisible();
  deliver();
  await record;
  await expect(list.getByRole('heading', { level: 1 })).toBeVisible();
});

test('says so when the platform opens no session, and tries again', async ({ page, setMood }) => {
  await open(page);
  const premiere = screenOf(page).getByText('Die Mondfischer');
  await expect(premiere).toBeVisible();
  await expectKept(page, 'home');
  await setMood('/api/cookie:503::1');
  await page.reload();
  const retry = screenOf(page).getByRole('button', { name: 'Noch einmal versuchen' });
  await expect(retry).toBeVisible();
  await expect(premiere).toHaveCount(0);
  await retry.tap();
  await expect(premiere).toBeVisible();
});

test('asks again after the platform was away', async ({ page, setMood }) => {
  await page.clock.install();
  await setMood('/api/cookie:503::1');
  const failed = page.waitForResponse((response) => sessionRequest(response.url()));
  await open(page);
  expect((await failed).status()).toBe(503);

  const again = page.waitForResponse((response) => sessionRequest(response.url()));
  await page.clock.runFor(10_000);
  expect((await again).status()).toBe(200);
});

test('keeps a screen in its tab', async ({ page }) => {
  await open(page, '/faq');
  await expect(page).toHaveURL(/\/app\/home\/faq/);
  await page.getByRole('tab', { name: 'Kalender' }).click();
  await expect(screenOf(page).locator('ion-title')).toHaveText('Kalender');
  await screenOf(page).getByRole('button', { name: 'Suchen' }).click();
  await expect(page).toHaveURL(/\/app\/calendar\/search/);
  await page.getByRole('tab', { name: 'Entdecken' }).click();
  await expect(page).toHaveURL(/\/app\/home\/faq/);
  await page.getByRole('tab', { name: 'Kalender' }).click();
  await expect(page).toHaveURL(/\/app\/calendar\/search/);
  // The screen that is left has such a button, too.
  await expect(screenOf(page).getByRole('searchbox')).toBeVisible();
  await screenOf(page).getByRole('button', { name: 'Zurück' }).click();
  await expect(page).toHaveURL(/\/app\/calendar(?!\/)/);
});

test('stays on the open tab when it is tapped while another one loads', async ({ page }) => {
  const deliver = await holdBack(page, '**/community.page*');
  await open(page);
  const asked = page.waitForRequest('**/community.page*');
  await page.getByRole('tab', { name: 'Community' }).click();
  const file = (await asked).url();
  await page.getByRole('tab', { name: 'Entdecken' }).click();
  deliver();
  await page.evaluate((url) => import(url), file);
  await page.waitForLoadState('networkidle');
  await expect(page).toHaveURL(/\/app\/home/);
});

// The errors of the next three are not watched: what the network takes away is one.
test('says when the network is gone', async ({ otherPage }) => {
  await open(otherPage);
  await loseNetwork(otherPage);
  await expect(otherPage.getByText('Keine Netzwerkverbindung')).toBeVisible();
});

test('opens what was asked for without a network', async ({ otherPage }) => {
  await open(otherPage);
  const tapOffline = async (target: Locator, file: string) => {
    await expect(target).toBeVisible();
    await otherPage.context().setOffline(true);
    const lost = otherPage.waitForEvent('requestfailed', (request) => request.url().includes(file));
    await target.click();
    await lost;
    await otherPage.context().setOffline(false);
  };
  const profile = otherPage.getByRole('tab', { name: 'Profil' });
  await tapOffline(profile, '/user.page');
  const login = screenOf(otherPage).getByRole('button', { name: 'Anmelden' });
  await tapOffline(login, '/login.component');
  const sheet = otherPage.locator('nv-login');
  // Some browsers need a new page for it, and then another tap.
  await expect(async () => {
    if (!(await sheet.isVisible())) await login.click({ timeout: 1000 });
    await expect(sheet).toBeVisible({ timeout: 3000 });
  }).toPass();
});

const loseOnce = (page: Page, file: string) =>
  page.route(`**${file}*`, (route) => route.abort(), { times: 1 });

test('comes up in its own look when the network loses its first files', async ({
  otherPage,
  baseURL,
}) => {
  await otherPage.context().addCookies([{ name: 'edition', value: 'hollin', url: baseURL }]);
  for (const file of ['/main-', '/styles-', '/theme-hollin']) await loseOnce(otherPage, file);
  await open(otherPage);
  await expect(otherPage.getByRole('tab', { name: 'Spielplan' })).toBeVisible();
  for (const file of ['styles-', 'theme-hollin'])
    await otherPage.waitForFunction(
      (name) => [...document.styleSheets].some(({ href }) => href?.includes(name)),
      file,
    );
});

test('opens and keeps everything when a file is lost once', async ({ otherPage }) => {
  await open(otherPage);
  await otherPage.route('**/any.js', (route) => route.fulfill({ contentType: 'text/javascript' }));
  await loseOnce(otherPage, '/any.js');
  const asksAgain = await otherPage.evaluate(
    `import('/any.js').catch(() => import('/any.js')).then(() => true, () => false)`,
  );
  test.skip(!asksAgain, 'This browser never asks again for a lost file: it needs a new page.');

  await loseOnce(otherPage, '/user.page');
  await open(otherPage, '/app/user');
  await screenOf(otherPage).getByRole('button', { name: 'Anmelden' }).click();
  const sheet = otherPage.locator('nv-login');
  const email = sheet.getByLabel('E-Mail');
  await email.fill('somebody@demo.test');
  const terms = sheet.getByRole('button', { name: 'Allgemeinen Geschäftsbedingungen' });
  await loseOnce(otherPage, '/legal-text.component');
  await terms.click();
  await expect(otherPage.locator('nv-legal')).toBeVisible();
  await expect(email).toHaveValue('somebody@demo.test');
});

test('starts anew when the platform has ended the session', async ({ page, setMood }) => {
  await open(page);
  await expect(screenOf(page).getByText('Die Mondfischer')).toBeVisible();
  await setMood('/api/cookie:409::1');
  const logout = page.waitForRequest((request) => request.url().endsWith('/api/logout'));
  await page.reload();
  await logout;
  const session = await page.waitForRequest((request) => sessionRequest(request.url()));
  expect(session.postDataJSON().cookies).toEqual({});
  await expect(page).toHaveURL(/\/app\/home$/);
});
