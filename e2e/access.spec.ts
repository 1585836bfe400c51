import { AxeBuilder } from '@axe-core/playwright';
import { Page } from '@playwright/test';
import { expect, logIn, loseNetwork, open, screenOf, test } from './visit';

/** An address, and what is there once the screen is complete. */
type Screens = [address: string, complete: string][];

const FOR_ALL: Screens = [
  ['/app/home', 'nv-event-item-text-outside button'],
  ['/app/calendar', 'nv-calendar-event-item'],
  ['/performances/101', 'nv-event-dates-container'],
  // Its chosen evening can't be booked.
  ['/performances/103', 'nv-event-dates-container'],
  ['/seatplan/301/30102', '#zoomLayer circle'],
  ['/bestseat/301/30102', 'nv-ticket-category-item'],
  ['/app/community', 'h1'],
  ['/app/user', 'ion-button'],
  ['/gtc', 'article h1'],
];
/** Of a visitor who is logged in and holds a seat. */
const FOR_BUYERS: Screens = [
  ['/cart/301/30102', 'nv-cart-config-element'],
  ['/payment/info', 'nv-credit-card-item'],
];

// What fades in has its colours only at the end.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** On the screen that is open, once it is complete, or with what lies on top of it. */
async function expectNoObstacles(page: Page, complete?: string): Promise<void> {
  if (complete) await screenOf(page).locator(complete).first().waitFor({ state: 'attached' });
  await page.waitForLoadState('networkidle');
  const { violations } = await new AxeBuilder({ page }).analyze();
  const found = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join()}`);
  expect.soft(found, page.url()).toEqual([]);
}

for (const mode of ['md', 'ios']) {
  const go = (page: Page, address: string) =>
    page.goto(`${address}?ionic:animated=false&ionic:mode=${mode}`);

  test(`nothing keeps anybody from using a main screen (${mode})`, async ({ page }) => {
    test.slow();
    for (const [address, complete] of FOR_ALL) {
      await go(page, address);
      await expectNoObstacles(page, complete);
    }
  });

  test(`nothing keeps anybody from showing a ticket (${mode})`, async ({ page }) => {
    test.slow();
    await go(page, '/app/user/order-overview');
    await logIn(page, `exist+access-${mode}@demo.test`);
    await screenOf(page).getByRole('button', { name: 'Die Mondfischer' }).tap();
    await expectNoObstacles(page, 'nv-ticket-single');
    await screenOf(page).getByRole('button', { name: 'Code größer zeigen' }).first().tap();
    await expect(page.getByRole('dialog', { name: 'Ticket' })).toBeVisible();
    await expectNoObstacles(page);
    // Sooner it would be a double tap.
    await page.waitForTimeout(600);
    await page.getByRole('button', { name: 'Schließen' }).tap();
    await screenOf(page).getByRole('button', { name: 'Mehr', exact: true }).tap();
    await expect(page.getByRole('dialog', { name: 'Mehr' })).toBeVisible();
    await expectNoObstacles(page);
  });

  test(`nothing keeps anybody from buying (${mode})`, async ({ page }) => {
    test.slow();
    await go(page, '/bestseat/301/30102');
    await screenOf(page).getByRole('button', { name: 'Komfort' }).tap();
    await expect(screenOf(page).getByRole('status')).toContainText('im Warenkorb: 1.');
    await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
    await logIn(page, `cards+access-${mode}@demo.test`);
    await expectNoObstacles(page, 'nv-cart');
    for (const [address, complete] of FOR_BUYERS) {
      await go(page, address);
      await expectNoObstacles(page, complete);
    }
  });
}

test('long words are not cut off', async ({ page, context, baseURL }) => {
  await open(page, '/app/community');
  const secondTag = screenOf(page).getByText('Audiodeskription').first();
  await secondTag.scrollIntoViewIfNeeded();
  // There is one line for tags, and nobody can scroll half of the next one into it.
  await expect(secondTag).not.toBeInViewport();

  await context.addCookies([{ name: 'edition', value: 'hollin', url: baseURL }]);
  await page.setViewportSize({ width: 320, height: 844 });
  await open(page, '/app/calendar-list-tab');
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  const evenings = screenOf(page).locator('nv-calendar-list-event-item-hollin');
  await expect(evenings.first()).toBeVisible();
  const tooWide = await evenings.evaluateAll((cards) =>
    cards.filter((card) => card.scrollWidth > card.clientWidth).map((card) => card.textContent),
  );
  expect(tooWide).toEqual([]);
});

test('a device with colours of its own tells what is chosen, and leaves a code to be scanned', async ({
  page,
}) => {
  await page.emulateMedia({ forcedColors: 'active', colorScheme: 'dark' });
  await open(page, '/app/calendar');
  const ground = (isChosen: boolean) =>
    screenOf(page)
      .getByRole('button', { pressed: isChosen })
      .first()
      .evaluate((day) => getComputedStyle(day).backgroundColor);
  await expect(screenOf(page).locator('nv-calendar-event-item').first()).toBeVisible();
  expect(await ground(true)).not.toBe(await ground(false));

  await open(page, '/app/user/order-overview');
  await logIn(page, 'exist+colours@demo.test');
  await screenOf(page).getByRole('button', { name: 'Die Mondfischer' }).tap();
  const code = screenOf(page).locator('.code').first();
  await expect(code).toHaveCSS('background-color', 'rgb(255, 255, 255)');
  await expect(code.getByText('Ticket 1 von 2')).toHaveCSS('color', 'rgb(0, 0, 0)');
});

/** The kit's controls have the focus together with the button inside them. */
const focused = (page: Page) => page.locator(':focus').last();

test('a tab is changed by keyboard, and comes back as it was left', async ({ page }) => {
  await open(page, '/performances/101');
  const tab = (name: string) => page.locator('ion-tab-bar').getByRole('tab', { name });
  await tab('Kalender').press('Space');
  await expect(page).toHaveURL(/\/app\/calendar/);
  await expect(screenOf(page).locator('nv-calendar-event-item').first()).toBeVisible();
  await tab('Entdecken').press('Enter');
  await expect(focused(page)).toHaveText('Der gläserne Admiral');
  await expect(page).toHaveURL(/\/performances\/101/);
});

test('what has the focus is not covered by the footer', async ({ page }) => {
  await open(page, '/performances/101');
  const share = screenOf(page).getByRole('button', { name: 'Link teilen' });
  const footer = screenOf(page).locator('ion-footer');
  await expect(share).toBeAttached();
  await expect(async () => {
    await page.keyboard.press('Tab');
    await expect(share).toBeFocused({ timeout: 50 });
  }).toPass({ intervals: [0] });
  const [button, bar] = await Promise.all([share.boundingBox(), footer.boundingBox()]);
  expect((button?.y ?? 0) + (button?.height ?? 0)).toBeLessThanOrEqual(bar?.y ?? 0);
});

test('a card that is reached by keyboard comes wholly into view', async ({ page }) => {
  await open(page);
  const row = screenOf(page).locator('nv-category-group').filter({ hasText: 'Mit Kindern' });
  const cards = row.locator('nv-event-item-text-outside button');
  await cards.nth(1).focus();
  await expect(cards.nth(2)).not.toBeInViewport({ ratio: 1 });
  await page.keyboard.press('Tab');
  await expect(cards.nth(2)).toBeFocused();
  await expect(cards.nth(2)).toBeInViewport({ ratio: 1 });

  // Whoever has read on and looks at another window comes back to where they were.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 2000);
  await expect(cards.nth(2)).not.toBeInViewport();
  await cards.nth(2).dispatchEvent('focusin');
  await expect(cards.nth(2)).not.toBeInViewport();
});

test('the focus goes along to the screen that had asked for a login', async ({ page }) => {
  await open(page, '/app/user/order-overview');
  const sheet = page.locator('nv-login');
  await sheet.getByLabel('E-Mail').fill('exist+focus@demo.test');
  await sheet.getByRole('button', { name: 'Weiter' }).press('Enter');
  await sheet.getByRole('textbox', { name: 'Passwort' }).fill('Vorhang1');
  await sheet.getByRole('button', { name: 'Anmelden' }).press('Enter');
  await expect(focused(page)).toHaveText('Meine Tickets');
});

test('the focus goes along to the next screen, and back to the card', async ({ page }) => {
  await open(page);
  const card = screenOf(page)
    .getByRole('button', { name: /Der gläserne Admiral/ })
    .first();
  await card.press('Enter');
  await expect(focused(page)).toHaveText('Der gläserne Admiral');
  await expect(page).toHaveTitle('Der gläserne Admiral');
  await page.goBack();
  await expect(card).toBeFocused();
  await expect(page).toHaveTitle('Hey Berlin');
});

test('the way back from a seat plan leads to what had opened it', async ({ page }) => {
  await open(page, '/performances/101');
  await expect(screenOf(page).locator('nv-performance-carousel-item').first()).toBeAttached();
  // The button comes when the visitor reads on.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 300);
  const way = screenOf(page).getByRole('button', { name: 'Tickets wählen' });
  await way.press('Enter');
  await expect(page.locator('nv-seatplan')).toBeVisible();
  await expect(focused(page)).toHaveText('Der gläserne Admiral');
  await page.goBack();
  await expect(page.locator('nv-seatplan')).toHaveCount(0);
  await expect(way).toBeFocused();
});

test('a tap beside the button of a card takes the focus along, too', async ({ page }) => {
  await open(page, '/app/user/order-overview');
  await logIn(page, 'exist+focus@demo.test');
  await page.locator('ion-tab-bar').getByRole('tab', { name: 'Profil' }).tap();
  const card = screenOf(page).getByRole('listitem').filter({ hasText: 'Junge Bühne' });
  await card.getByRole('heading').tap();
  await expect(focused(page)).toHaveText('Unter 30? Dann auf die Junge Bühne.');
  await page.goBack();
  await expect(card.getByRole('button')).toBeFocused();
});

test('who has no finger on the plan gets the best seats of the same evening', async ({ page }) => {
  await open(page, '/seatplan/301/30102');
  const seats = page.locator('#zoomLayer circle');
  await expect(seats.first()).toBeAttached();
  const link = page.getByRole('link', { name: 'Beste Plätze ohne Saalplan wählen' });
  await link.focus();
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/reservation\/bestseat\/301\/30102/);
  await expect(screenOf(page).getByRole('button', { name: 'Komfort' })).toBeVisible();
  await screenOf(page).getByRole('button', { name: 'Zurück' }).tap();
  await expect(seats.first()).toBeVisible();
});

// The errors are not watched: what the network takes away is one.
test('a sheet is called by its heading, and a notice leaves its buttons free', async ({
  otherPage,
}) => {
  await open(otherPage, '/performances/102');
  await screenOf(otherPage).getByRole('button', { name: 'Weiterlesen' }).first().tap();
  const sheet = otherPage.getByRole('dialog', { name: 'Beschreibung' });
  await expect(sheet).toBeVisible();
  await loseNetwork(otherPage);
  await expect(otherPage.getByText('Keine Netzwerkverbindung')).toBeVisible();
  await otherPage.getByRole('button', { name: 'Schließen' }).tap();
  await expect(sheet).toHaveCount(0);
});
