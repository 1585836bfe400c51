import { expect, open, screenOf, test } from './visit';

/** Where the visitor is: the machine that runs the test may live in another day. */
const dayOf = (date: Date) =>
  date.toLocaleDateString('en', { day: 'numeric', timeZone: 'Europe/Berlin' });

test('begins anew on another day', async ({ page }) => {
  const bring = (isHidden: boolean) =>
    page.evaluate(`
      Object.defineProperty(document, 'hidden', { configurable: true, value: ${isHidden} });
      document.dispatchEvent(new Event('visibilitychange'));
    `);
  const now = new Date();
  const tomorrow = new Date(now);
  tomorrow.setDate(now.getDate() + 1);
  await page.clock.install({ time: now });
  await open(page);
  await expect(screenOf(page).getByText('Die Mondfischer')).toBeVisible();
  await page.getByRole('tab', { name: 'Kalender' }).tap();
  await screenOf(page).getByRole('button', { name: 'Monat zeigen' }).tap();
  // It may stand in the month before the one in view, too.
  const today = screenOf(page).locator('[aria-current=date] .number').first();
  await expect(today).toHaveText(dayOf(now));

  // A day that is still to come stays in view.
  const shownDay = screenOf(page).locator('nv-event-calendar > header h2');
  const nextDay = screenOf(page).getByRole('button', { name: 'Nächster Tag' });
  let later = await shownDay.innerText();
  for (let days = 0; days < 3; days++) {
    await nextDay.tap();
    await expect(shownDay).not.toHaveText(later);
    later = await shownDay.innerText();
  }

  await bring(true);
  await page.clock.setSystemTime(tomorrow);
  const home = page.waitForRequest(/queryitem\/client\?groupId=11&/);
  const evenings = page.waitForResponse(/api\/events.*context=CALENDAR/);
  await bring(false);
  await Promise.all([home, evenings]);
  await expect(today).toHaveText(dayOf(tomorrow));
  await expect(
    screenOf(page).getByRole('button', { name: 'Veranstaltungen: ' }).first(),
  ).toBeVisible();
  await expect(shownDay).toHaveText(later);
});

test('finds an evening by its day, its house or a word', async ({ page }) => {
  await open(page, '/app/calendar');
  const screen = screenOf(page);
  const cards = screen.locator('nv-calendar-event-item article');
  await cards.first().waitFor();

  await screen.getByRole('button', { name: 'Monat zeigen' }).tap();
  const month = screen.locator('nv-calendar section:not([inert])');
  const nextDay = month.locator('[aria-pressed=true] + button');
  const name = (await nextDay.getAttribute('aria-label'))!;
  await nextDay.tap();
  await expect(month.getByRole('button', { name })).toHaveAttribute('aria-pressed', 'true');
  await cards.first().waitFor();
  await page.screenshot({ path: 'dist/shots/calendar.png' });

  const title = month.getByRole('button', { name: 'Jahr wählen' });
  const thisYear = Number((await title.innerText()).match(/\d+/)?.[0]);
  for (const year of [thisYear + 1, thisYear]) {
    await title.tap();
    await month.getByRole('button', { name: `${year}`, exact: true }).tap();
    await expect(title).toContainText(`${year}`);
  }
  await cards.first().waitFor();

  await screen.getByRole('button', { name: 'Häuser', exact: true }).tap();
  const filter = page.locator('nv-filter');
  await filter.getByRole('button', { name: 'Alle abwählen' }).tap();
  await filter.getByRole('checkbox', { name: 'Oper am Wall' }).tap();
  await filter.getByRole('button', { name: 'Bestätigen' }).tap();
  await expect(filter).toHaveCount(0);
  await expect(cards.first()).toContainText('Oper am Wall');
  await expect(cards.filter({ hasNotText: 'Oper am Wall' })).toHaveCount(0);

  await screen.getByRole('button', { name: 'Suchen' }).tap();
  await page.getByRole('searchbox').fill('admiral');
  await screenOf(page)
    .getByRole('button', { name: /Der gläserne Admiral/ })
    .tap();
  await expect(page.locator('nv-event-page h1')).toHaveText('Der gläserne Admiral');
  await expect(page).toHaveURL(/\/app\/calendar\/performances\//);
});
