import { Locator, Page } from '@playwright/test';
import { chooseSeat, expect, logIn, open, screenOf, test } from './visit';

/** The first free seat that is not special. */
const freeSeat = (page: Page): Locator => page.locator('#zoomLayer circle[id^="seat_"]').first();

test('a seat belongs to whoever was faster', async ({ page, otherPage }) => {
  const [mira, jan] = [page, otherPage];
  for (const visitor of [mira, jan]) await open(visitor, '/seatplan/301/30102');
  const seat = await freeSeat(mira).getAttribute('id');
  for (const visitor of [mira, jan]) {
    const priced = visitor.waitForResponse((response) => response.url().endsWith('/simulateprice'));
    await chooseSeat(visitor.locator(`#${seat}`));
    await expect(visitor.locator(`#mini${seat!.replace('seat_', 'ticket_seat_')}`)).toBeAttached();
    await priced;
  }

  await screenOf(mira).getByRole('button', { name: 'Weiter' }).tap();
  await logIn(mira, 'exist+mira@demo.test');
  await expect(mira).toHaveURL(/\/payment\/checkout\/301\/30102/);
  await expect(screenOf(mira).locator('nv-cart')).toContainText('Parkett');
  await expect(mira.locator('ion-loading')).toHaveCount(0);
  await open(mira, '/seatplan/301/30102');
  await expect(mira.locator('.minitickets')).toHaveCount(1);

  await screenOf(jan).getByRole('button', { name: 'Weiter' }).tap();
  await logIn(jan, 'exist+jan@demo.test');
  await expect(jan.getByText('Dieser Platz ist leider nicht mehr frei.')).toBeVisible();
  await jan.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(jan.locator(`#occupied_${seat}_1`)).toBeAttached();
  await expect(jan.locator('.minitickets')).toHaveCount(0);
});

test('an evening that begins while its plan is open is sold no more', async ({ page }) => {
  await page.route('**/reserve', (route) => {
    const data = route.request().postDataJSON();
    // One of yesterday.
    data.selected.performanceId = 100201;
    return route.continue({ postData: data });
  });
  await open(page, '/seatplan/301/30104');
  await chooseSeat(freeSeat(page));
  await screenOf(page).getByRole('button', { name: 'Weiter' }).tap();
  await logIn(page, 'exist+begun@demo.test');
  const answer = page.getByRole('alertdialog');
  await expect(answer).toContainText('Diese Vorstellung ist gerade nicht buchbar.');
  await answer.getByRole('button', { name: 'OK' }).tap();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect(page.locator('.minitickets')).toHaveCount(1);
});

test('a sector of a large hall opens under the finger, at the latest the second time', async ({
  page,
  setMood,
}) => {
  const sector = page.locator('path[data-type="category"][data-sectionid="108"]');
  const seats = page.locator('#seatGroup108 [id^="seat_"]');
  await open(page, '/seatplan/1301/130101');
  await expect(sector).toBeVisible();
  await setMood('/api/seatplan/new:500::1');
  await sector.tap();
  await expect(page.getByText('Dieser Bereich lässt sich gerade nicht öffnen.')).toBeVisible();
  await expect(page.locator('#loading_108')).toHaveCount(0);

  await sector.tap();
  await expect(seats.first()).toBeVisible();
  await expect(sector).toBeHidden();
  // The whole sector fills the view.
  await expect
    .poll(async () => (await seats.first().boundingBox())!.width)
    .toBeGreaterThanOrEqual(12);

  // A tap beside the seats leads nowhere, above all not back to the whole sector.
  const widthOf = async () => (await seats.first().boundingBox())!.width;
  await page.getByRole('button', { name: 'Vergrößern' }).tap();
  await expect.poll(widthOf).toBeGreaterThanOrEqual(20);
  await page.waitForTimeout(600);
  const width = await widthOf();
  await page.locator('path[data-type="sectorFull"][data-sectionid="108"]').dispatchEvent('click');
  await page.waitForTimeout(600);
  expect(await widthOf()).toBe(width);
});

test('a party finds seats beside each other and keeps its distance', async ({ page }) => {
  await open(page, '/seatplan/307/30701');
  await page.getByRole('radio', { name: '3 Personen' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).tap();
  const priced = page.waitForRequest((request) => request.url().endsWith('/simulateprice'));
  await chooseSeat(freeSeat(page));
  const { selected } = (await priced).postDataJSON();
  const seats = selected.seatReservations as { gapSeat: boolean }[];
  expect(seats.filter(({ gapSeat }) => !gapSeat).length).toBeGreaterThan(0);
  expect(seats.length).toBeGreaterThan(0);
  await expect(page.locator('.minitickets')).toHaveCount(
    seats.filter(({ gapSeat }) => !gapSeat).length,
  );
});

test('a phone held sideways shows the whole hall, beside the chosen seats, too', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, '/seatplan/102/10204');
  const stage = page.locator('#zoomLayer [data-stage]').first();
  const bar = page.getByRole('button', { name: 'Bereich wechseln' });
  const boxOf = async (part: Locator) => (await part.boundingBox())!;
  await expect(stage).toBeVisible();
  const below = await boxOf(bar);
  expect((await boxOf(stage)).y).toBeGreaterThanOrEqual(below.y + below.height);

  await chooseSeat(freeSeat(page));
  await page.getByRole('button', { name: 'Tickets anzeigen' }).tap();
  const list = await boxOf(page.locator('nv-ticket-container section'));
  expect(list.x + list.width).toBeLessThan((await boxOf(stage)).x);
});

test('a picture of a hall is shapes and words, whatever else the server sends', async ({
  page,
}) => {
  const hostile = `
    <g onclick="alert(1)"><image href="x" onerror="alert(2)"/></g>
    <script>alert(3)</script>
    <style>.wall { fill: rgb(1, 2, 3) } * { background: url(https://elsewhere.example/) }</style>
    <path class="wall" d="M0 0H9V9Z"/>
    <foreignObject><iframe srcdoc="<script>parent.alert(4)</script>"></iframe></foreignObject>
    <a href="javascript:alert(5)"><text>Bar</text></a></svg>`;
  page.on('dialog', () => expect(null, 'Something in the picture ran').toBeTruthy());
  await page.route('**/seatplan/new/30103?*', async (route) => {
    const response = await route.fetch();
    const plan = await response.json();
    const backgroundSVG = plan.backgroundSVG.replace('</svg>', hostile);
    await route.fulfill({ response, json: { ...plan, backgroundSVG } });
  });
  await open(page, '/seatplan/301/30103');
  await expect(page.locator('#zoomLayer .wall')).toHaveCSS('fill', 'rgb(1, 2, 3)');
  await expect(page.locator('#zoomLayer [data-stage]')).toHaveText('Bühne');
  const markup = await page.locator('#seatplanSvgContainer').innerHTML();
  expect(markup).not.toMatch(/alert|iframe|script|elsewhere/);
});

test('a hall without a picture is sold by its categories', async ({ page }) => {
  await page.route('**/seatplan/new/30104?*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), backgroundSVG: null } });
  });
  await open(page, '/seatplan/301/30104');
  await expect(page.getByRole('alert')).toContainText('Kein Saalplan');
  await screenOf(page).locator('ion-button', { hasText: 'Beste Plätze' }).tap();
  await screenOf(page).getByRole('button', { name: 'Komfort' }).tap();
  await expect(screenOf(page).getByRole('status')).toContainText('im Warenkorb: 1.');
});

test('one seat gets a discount and another goes back', async ({ page }) => {
  await open(page, '/seatplan/301/30104');
  const seats = page.locator('#zoomLayer circle[id^="seat_"]');
  const tickets = page.locator('nv-ticket-small');
  const sum = page.locator('nv-ticket-container .sum');
  await chooseSeat(seats.first());
  await seats.nth(1).tap();
  await page.getByRole('button', { name: 'Tickets anzeigen' }).tap();
  await expect(tickets).toHaveCount(2);

  const reduced = tickets.first();
  const fullPrice = (await reduced.locator('strong').textContent())!;
  await reduced.getByRole('button', { name: 'Für Ermäßigung tippen' }).tap();
  await reduced.getByRole('button', { name: 'Studierende' }).tap();
  await expect(reduced.locator('s')).toHaveText(fullPrice);
  const price = await reduced.locator('strong').textContent();

  const priced = page.waitForResponse((response) => response.url().endsWith('/simulateprice'));
  await tickets.last().getByRole('button', { name: 'Entfernen' }).tap();
  await expect(page.locator('.minitickets')).toHaveCount(1);
  await expect(sum).toHaveText(`Summe: ${price}`);
  // The server comes to the same sum.
  await priced;
  await expect(sum).toHaveText(`Summe: ${price}`);
});
