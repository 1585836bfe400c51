import { Page } from '@playwright/test';
import type { EditionConfig } from '../src/store/model/config';
import { EAttendingType } from '../src/store/model/content.enums';
import type { EventItem } from '../src/store/model/event';
import { expect, logIn, open, screenOf, test } from './visit';

async function change<T>(page: Page, address: string, edit: (answer: T) => void): Promise<void> {
  await page.route(address, async (route) => {
    const answer = (await (await route.fetch()).json()) as T;
    edit(answer);
    await route.fulfill({ json: answer });
  });
}

test('an edition chooses the look of its cards, and any icon for its tabs', async ({ page }) => {
  await change<EditionConfig>(page, '**/config.lmapp.json', ({ APP_CONFIG }) => {
    APP_CONFIG.mode = { cardMode: 'ios' };
    APP_CONFIG.tabs['HOME'].icon = 'balloon-outline';
  });
  await open(page, '/app/favourites');
  await expect(screenOf(page).locator('ion-card')).toHaveClass(/\bios\b/);
  await expect(page.locator('ion-tab-button').first().locator('ion-icon svg')).toBeVisible();
});

test('how many people come stands below a card, and leads to the event, too', async ({ page }) => {
  await change<EditionConfig>(page, '**/config.lmapp.json', ({ APP_CONFIG }) => {
    APP_CONFIG.attendingIndicator = { type: EAttendingType.General, lowerLimit: 1 };
  });
  await change<{ items: EventItem[] }>(page, '**/api/events?*', ({ items }) => {
    for (const event of items)
      event.additionalEventInfo = { ...event.additionalEventInfo, soldTicketsCount: 7 };
  });
  await open(page, '/app/calendar');
  // What lies above it there is the card's own button.
  await screenOf(page).getByText('7 Personen').first().tap({ force: true });
  await expect(page).toHaveURL(/\/performances\//);
});

test('Oper Hollin sells the seats of a lottery, against the clock', async ({
  page,
  context,
  baseURL,
}) => {
  await context.addCookies([{ name: 'edition', value: 'hollin', url: baseURL }]);
  await open(page, '/performances/102');
  const screen = screenOf(page);
  await screen
    .getByRole('button', { name: /Losplätze verfügbar/ })
    .nth(3)
    .tap();
  await screen.getByRole('button', { name: /Karten zum regulären Preis/ }).tap();
  await page.getByRole('link', { name: 'Beste Plätze ohne Saalplan wählen' }).press('Enter');
  await screen.getByRole('button', { name: 'Komfort' }).tap();
  await expect(screen.getByRole('status')).toContainText('im Warenkorb: 1.');
  await screen.getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'cards+hollin@demo.test');

  await expect(screen.getByRole('timer')).toContainText(/Noch 19 Minuten/);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await screen.getByRole('button', { name: 'Jetzt kaufen' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
  await expect(page).toHaveURL(/\/finishedorder\?eventId=102&performanceId=10204/);
});

test('Oper Hollin sells no evening that is cancelled, and those for members to nobody else', async ({
  page,
  context,
  baseURL,
}) => {
  await context.addCookies([{ name: 'edition', value: 'hollin', url: baseURL }]);
  const screen = screenOf(page);
  const dates = screen.locator('nv-performance-date');
  const question = page.getByRole('alertdialog');
  for (const [event, date, answer] of [
    [605, 0, 'nicht buchbar'],
    [301, 2, 'Ausverkauft'],
  ] as const) {
    await open(page, `/performances/${event}`);
    await dates.nth(date).tap();
    await expect(question).toContainText(answer);
  }

  await open(page, '/performances/504');
  await dates.first().tap();
  await page.getByRole('link', { name: 'Beste Plätze ohne Saalplan wählen' }).press('Enter');
  await screen.getByRole('button', { name: 'Komfort' }).tap();
  await expect(screen.getByRole('status')).toContainText('im Warenkorb: 1.');
  await screen.getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'cards+friends@demo.test');
  await expect(question).toContainText('nur für Mitglieder von Freundeskreis');
  await question.getByRole('button', { name: 'Zugang holen' }).tap();
  await expect(page).toHaveURL(/\/subscription-sign-up\/81/);
});

test('a house can set its calendar beside what is on', async ({ page, context, baseURL }) => {
  await context.addCookies([{ name: 'edition', value: 'tarsk', url: baseURL }]);
  await page.route('**/assets/config/config.tarsk.json', async (route) => {
    const response = await route.fetch();
    const json = (await response.json()) as EditionConfig;
    Object.assign(json.APP_CONFIG.pages.dynamicContentPage, {
      tabsButtonConfig: { width: 'full' },
      additionalTabComponent: 'CalendarListPage',
    });
    await route.fulfill({ response, json });
  });
  await open(page);
  const screen = screenOf(page);
  const eveningsOn = (panel: number) =>
    screen
      .getByRole('tabpanel')
      .nth(panel)
      .getByRole('button', { name: /\d\d:\d\d/ });
  await expect(eveningsOn(0).first()).toBeInViewport();

  const calendar = screen.getByRole('tab', { name: 'Kalender' });
  await calendar.tap();
  await expect(eveningsOn(0).first()).not.toBeInViewport();
  await eveningsOn(1).nth(2).tap();
  await expect(page).toHaveURL(/\/app\/home\/performances\/\d+\/\d+/);
  await screen.getByRole('button', { name: 'Zurück' }).tap();
  await expect(calendar).toHaveAttribute('aria-selected', 'true');
  await expect(eveningsOn(1).nth(2)).toBeInViewport();
});

test('Ruvo has a tab for wishes and tickets, which opens on what was just bought', async ({
  page,
  context,
  baseURL,
}) => {
  await context.addCookies([{ name: 'edition', value: 'ruvo', url: baseURL }]);
  await open(page, '/bestseat/301/30104');
  const screen = screenOf(page);
  await screen.getByRole('button', { name: 'Komfort' }).tap();
  await expect(screen.getByRole('status')).toContainText('im Warenkorb: 1.');
  await screen.getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'cards+ruvo@demo.test');
  await expect(page).toHaveURL(/\/payment\/checkout\//);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await screen.getByRole('button', { name: 'Jetzt kaufen' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
  await screen.getByRole('button', { name: 'Weiter stöbern' }).tap();

  const tabs = page.locator('ion-tab-bar');
  await tabs.getByRole('tab', { name: 'Tickets' }).tap();
  const isOpen = (name: string) =>
    expect(screen.getByRole('tab', { name })).toHaveAttribute('aria-selected', 'true');
  await isOpen('Meine Tickets');
  await expect(screen.getByRole('button', { name: 'Der Rauchmelder' })).toBeVisible();

  // Only once: then it stays as the visitor leaves it.
  await screen.getByRole('tab', { name: 'Merkliste' }).tap();
  await tabs.getByRole('tab', { name: 'Für Dich' }).tap();
  await tabs.getByRole('tab', { name: 'Tickets' }).tap();
  await isOpen('Merkliste');
});
