import { Page } from '@playwright/test';
import { chooseSeat, expect, expectKept, logIn, open, screenOf, test } from './visit';

/** Two seats of one evening, up to the checkout. */
async function chooseSeats(page: Page, address: string, email: string): Promise<void> {
  await open(page, address);
  const category = screenOf(page).getByRole('button', { name: 'Komfort' });
  for (const count of [1, 2]) {
    await category.tap();
    await expect(screenOf(page).getByRole('status')).toContainText(`im Warenkorb: ${count}.`);
  }
  await goToCheckout(page, email);
}

async function goToCheckout(page: Page, email: string): Promise<void> {
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, email);
  await expect(page).toHaveURL(/\/payment\/checkout\//);
  await expect(page.locator('ion-loading')).toHaveCount(0);
}

async function purchase(page: Page): Promise<void> {
  await screenOf(page).getByRole('button', { name: 'Jetzt kaufen' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).tap();
}

test('two seats are bought with a stored card', async ({ page }) => {
  await chooseSeats(page, '/bestseat/301/30104', 'cards+purchase@demo.test');
  await expect(page.locator('nv-cart')).toContainText('1 × Komfort');
  // On the page before, the question could do nothing.
  await screenOf(page).getByRole('button', { name: 'Jetzt kaufen' }).tap();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await expect(page.locator('nv-cart')).toContainText('1 × Komfort');
  await purchase(page);
  await expect(page.locator('nv-order-progress')).toBeVisible();
  await expect(page).toHaveURL(/\/finishedorder\?eventId=301&performanceId=30104/);

  // A row of friends is there to tell; it leaves the words on the screen, however large.
  await expect(screenOf(page).locator('nv-friend-tile').nth(2)).toBeAttached();
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  await expect(screenOf(page).getByRole('heading', { level: 1 })).toBeInViewport({ ratio: 1 });

  // The way on leads past the paid cart, and the tickets are there.
  await screenOf(page).getByRole('button', { name: 'Weiter stöbern' }).tap();
  await expect(page).toHaveURL(/\/app\/home/);
  await open(page, '/app/user/order-overview');
  await screenOf(page).getByRole('button', { name: 'Der Rauchmelder' }).last().tap();
  await expect(screenOf(page).getByText('Ticket 2 von 2')).toBeAttached();
});

test('the plan shows what is left to whoever comes back to it from the thanks', async ({
  page,
}) => {
  await open(page, '/seatplan/301/30104');
  const seats = page.locator('#zoomLayer circle[id^="seat_"]');
  const bought = await seats.first().getAttribute('id');
  await chooseSeat(seats.first());
  await goToCheckout(page, 'cards+plan@demo.test');
  await purchase(page);
  await expect(page).toHaveURL(/\/finishedorder/);
  await page.goBack();
  await expect(seats.first()).toBeVisible();
  await expect(page.locator(`#${bought}`)).toHaveCount(0);
});

test('whoever has the checkout has all that an order ends on', async ({ page }) => {
  await chooseSeats(page, '/bestseat/301/30104', 'cards+files@demo.test');
  // The login has opened a sheet.
  await page.reload();
  const question = page.getByRole('alertdialog');
  await screenOf(page).getByRole('button', { name: 'Jetzt kaufen' }).tap();
  await expect(question).toBeVisible();
  await page.route('**/*.js', (route) => route.abort());
  await question.getByRole('button', { name: 'Ja' }).tap();
  await expect(page.locator('nv-order-progress')).toBeVisible();
  await expect(page.locator('nv-finished-order')).toBeVisible();
});

test('an order whose answer is lost is looked for, and not placed twice', async ({
  page,
  setMood,
}) => {
  await chooseSeats(page, '/bestseat/301/30102', 'cards+lost@demo.test');
  await setMood('/api/booking/startorder:lost::1|/api/order/mytickets:500');
  await purchase(page);
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('Noch ist offen, ob Deine Bestellung angekommen ist');
  await message.getByRole('button', { name: 'Schließen' }).tap();
  await expect(message).toHaveCount(0);

  // It is still under way, or its seats have left the cart: what was said still holds.
  await purchase(page);
  await expect(message).toContainText('Noch ist offen, ob Deine Bestellung angekommen ist');
  await open(page, '/app/user/order-overview');
  await expect(screenOf(page).getByText('Eine Bestellung ist noch offen')).toBeVisible();
  await setMood('');
  await expect(message).toContainText('Deine Buchung hat geklappt');
  await message.getByRole('button', { name: 'Schließen' }).tap();
  await expect(screenOf(page).getByText('Eine Bestellung ist noch offen')).toHaveCount(0);
  // The account has bought nothing before.
  await expect(screenOf(page).getByRole('button', { name: 'Der Rauchmelder' })).toHaveCount(1);
});

test('a payment that was given up says what it is for, before another seat can be had', async ({
  page,
}) => {
  await chooseSeats(page, '/bestseat/301/30104', 'cards+given-up@demo.test');
  await screenOf(page).getByRole('radio', { name: 'PayPal' }).tap();
  const first = page.waitForEvent('popup');
  await purchase(page);
  await (await first).close();
  const sheet = page.locator('nv-order-progress');
  await sheet.getByRole('button', { name: 'Schließen' }).tap();
  await expect(sheet).toHaveCount(0);
  await page.goBack();
  await screenOf(page).getByRole('button', { name: 'Komfort' }).tap();
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await expect(sheet).toContainText(/Der Rauchmelder[^]*(Reihe \d+, Platz \d+[^]*){2}56,00\s€/);
  const second = page.waitForEvent('popup');
  await sheet.getByRole('button', { name: 'Zahlungsseite öffnen' }).tap();
  await (await second).getByRole('link', { name: 'Jetzt bezahlen' }).tap();
  await expect(page).toHaveURL(/\/finishedorder\?eventId=301/);
});

test('whoever closes the app while an order is sent hears at the next start how it ended', async ({
  context,
  page,
  setMood,
}) => {
  await chooseSeats(page, '/bestseat/301/30102', 'cards+closed@demo.test');
  await setMood('/api/booking/startorder::5000:1');
  await purchase(page);
  await expectKept(page, 'orderReminder');
  await page.close();
  const nextPage = await context.newPage();
  await open(nextPage);
  await expect(nextPage.getByRole('alertdialog')).toContainText('Deine Buchung hat geklappt');
});

test('a ticket is bought where the platform sends null for each empty list', async ({
  page,
  setMood,
}) => {
  await setMood('/api/:sparse');
  await open(page, '/performances/301');
  const event = page.locator('nv-event-page');
  await event.getByRole('group', { name: 'Nächste Termine' }).getByRole('button').last().tap();
  await event.getByRole('button', { name: 'Tickets wählen' }).tap();
  await expect(page).toHaveURL(/\/seatplan\/301\//);

  await chooseSeats(page, '/bestseat/301/30104', 'cards+sparse@demo.test');
  await purchase(page);
  await expect(page).toHaveURL(/\/finishedorder\?eventId=301/);
  await open(page, '/app/user/order-overview');
  await expect(screenOf(page).getByRole('button', { name: 'Der Rauchmelder' })).toBeVisible();
});

test('seats that are no longer held are not paid, and the way leads to others', async ({
  page,
}) => {
  const reserving = page.waitForRequest(/\/reserve$/);
  await chooseSeats(page, '/bestseat/301/30104', 'cards+late@demo.test');
  const reserved = await reserving;
  const data = reserved.postDataJSON();
  data.selected.seatReservations = [];
  // As after a long wait they are on sale again, and the checkout still shows them.
  const wait = () => page.request.post(reserved.url(), { headers: reserved.headers(), data });

  await wait();
  await screenOf(page).getByRole('button', { name: 'Ändern' }).tap();
  await expect(screenOf(page)).toContainText('Dein Warenkorb ist leer');
  await screenOf(page).getByRole('button', { name: 'Zurück' }).tap();
  await chooseSeat(page.locator('#zoomLayer circle[id^="seat_"]').first());
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await expect(page.locator('nv-cart')).toBeVisible();

  await wait();
  await purchase(page);
  await expect(page.getByRole('alertdialog')).toContainText('Der Warenkorb ist abgelaufen');
  await expect(page).toHaveURL(/\/performances\/301\/30104/);
});
