import type { EditionConfig } from '../src/store/model/config';
import { expect, logIn, open, screenOf, test } from './visit';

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
