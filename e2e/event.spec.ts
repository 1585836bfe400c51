import { bookingStates } from '../demo/season/booking-states';
import { expect, expectKept, logIn, open, screenOf, test } from './visit';

test('leads from the home tab to the seats of a chosen evening', async ({ page }) => {
  await open(page);
  await screenOf(page).getByText('Die Mondfischer').tap();
  const event = page.locator('nv-event-page');
  await expect(event.getByRole('heading', { name: 'Die Mondfischer' })).toBeVisible();
  await page.screenshot({ path: 'dist/shots/event.png' });

  const dates = event.getByRole('group', { name: 'Nächste Termine' }).getByRole('button');
  await dates.nth(1).tap();
  await expect(dates.nth(1)).toHaveAttribute('aria-pressed', 'true');
  await event.getByRole('button', { name: 'Tickets wählen' }).tap();
  await expect(page).toHaveURL(/\/reservation\/seatplan\/102\/10202/);
});

test('reminds of free seats, after the login and with consent', async ({ page }) => {
  await open(page, '/performances/103');
  const event = page.locator('nv-event-page');
  await expect(event.getByText('Oper am Wall').first()).toBeVisible();
  // The button comes when the visitor reads on.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 300);
  await event.getByRole('button', { name: 'Ausverkauft – erinnere mich' }).tap();

  await logIn(page, 'exist+reminder@demo.test');
  const consent = page.locator('nv-performance-alert-privacy-modal');
  for (const name of ['Nutzungsdaten', 'E-Mail']) {
    await consent.getByRole('switch', { name }).tap();
    await expect(consent.getByRole('switch', { name })).toBeChecked();
  }
  await consent.getByRole('button', { name: 'Weiter' }).tap();
  const choice = page.getByRole('alertdialog');
  await expect(choice.getByRole('checkbox', { checked: true })).toHaveCount(1);
  await choice.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByText('Wir sagen Dir Bescheid.')).toBeVisible();
  await expect(event.getByRole('button', { name: 'Erinnerung ändern' })).toBeVisible();

  // On the wish list it stands between two cards, and takes the tap itself.
  await expectKept(page, 'user');
  await open(page, '/performances/301');
  await event.getByRole('button', { name: 'Nicht auf Deiner Merkliste' }).tap();
  await open(page, '/app/favourites');
  await expect(screenOf(page).locator('nv-calendar-event-item article')).toHaveCount(2);
  const reminder = screenOf(page).getByRole('button', { name: 'Erinnerung für 1 Termin' });
  await reminder.tap();
  await expect(reminder).toHaveCount(0);
});

test('tells others what it was like, once, after the login', async ({ page }) => {
  await open(page, '/performances/101');
  const event = page.locator('nv-event-page');
  await event.getByRole('button', { name: 'Bewertungen und Kommentare' }).tap();
  const list = page.locator('nv-page-rating');
  await list.getByRole('button', { name: 'Jetzt bewerten' }).tap();
  await logIn(page, 'exist+rating@demo.test');

  const form = page.locator('nv-page-rating-form');
  await form.locator('nv-rating label').nth(3).tap();
  await form.getByLabel('Kommentar').fill('Zweimal gelacht.');
  await form.getByRole('button', { name: 'Abschicken' }).tap();
  await expect(form).toHaveCount(0);
  await expect(list.getByText('Zweimal gelacht.')).toHaveCount(1);
  await expect(list.getByRole('button', { name: 'Jetzt bewerten' })).toHaveCount(0);
});

/** What the button of an event says to a stranger. An event that is over has none. */
const LABELS: Record<keyof ReturnType<typeof bookingStates>, string | RegExp | null> = {
  bookable: 'Tickets wählen',
  withoutSeatplan: 'Tickets wählen',
  soldOut: 'Ausverkauft – erinnere mich',
  // Moves on to the next evening.
  soldOutThatDay: 'Tickets wählen',
  saleEnded: 'Dieser Termin ist nicht buchbar',
  cancelled: 'Dieser Termin ist nicht buchbar',
  closed: 'Dieser Termin ist nicht buchbar',
  over: null,
  onSaleLater: /^Buchbar ab \d/,
  onSaleSoon: /^Buchbar ab \d/,
  onSaleForMembers: 'Als Mitglied buchen',
  onSaleForMembersLater: /^Exklusiver Vorverkauf\s*\d/,
  forFriends: 'Anmelden',
  forFirstNights: 'Anmelden',
  forMembers: 'Anmelden',
  soldElsewhere: 'Website öffnen',
  soldElsewhereWithLabel: 'Zum Festival',
  onlyInPackage: 'Tickets wählen',
  alsoInPackage: 'Tickets wählen',
  alsoInCombination: 'Tickets wählen',
  onlyInCombination: 'Tickets wählen',
  withPromotionAlert: 'Tickets wählen',
  withTechnicalTrouble: 'Tickets wählen',
};

test('says on the button what comes next', async ({ page }) => {
  // The app starts once for each of them.
  test.setTimeout(5 * 60_000);
  for (const [name, state] of Object.entries(bookingStates('de'))) {
    const date = 'performance' in state ? `/${state.performance}` : '';
    await open(page, `/app/home/performances/${state.event}${date}`);
    await expect(page.locator('nv-event-page h1'), name).toBeVisible();
    const button = page.locator('nv-event-footer [buttonLabel]');
    const label = LABELS[name as keyof typeof LABELS];
    if (label) await expect.soft(button, name).toHaveText(label);
    else await expect.soft(button, name).toHaveCount(0);
  }
});

test('a heart from before the login is on the wish list after it', async ({ page }) => {
  await open(page, '/performances/102');
  await page
    .locator('nv-event-page')
    .getByRole('button', { name: 'Nicht auf Deiner Merkliste' })
    .tap();
  await expect(page.getByText('Steht jetzt auf Deiner Merkliste.')).toBeVisible();

  // Only the platform still knows of it.
  await open(page, '/app/favourites');
  await screenOf(page).getByRole('button', { name: 'Anmelden oder registrieren' }).tap();
  await logIn(page, 'exist+heart@demo.test');
  await expect(screenOf(page).getByText('Die Mondfischer')).toBeVisible();
});
