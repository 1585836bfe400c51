import { expect, logIn, open, screenOf, test } from './visit';

test('the best seats of an evening are found by the keyboard alone, and held', async ({ page }) => {
  await open(page, '/seatplan/301/30102');
  await page.getByRole('link', { name: 'Beste Plätze ohne Saalplan wählen' }).press('Enter');
  await expect(page).toHaveURL(/\/bestseat\/301\/30102/);
  const screen = screenOf(page);
  // The plan below has such a menu, too.
  await screen.getByRole('button', { name: 'Ticketoptionen' }).press('Enter');
  const menu = screen.getByRole('navigation', { name: 'Ticketoptionen' });
  // It takes the focus once it is open.
  await expect(menu).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(menu).toBeHidden();

  const category = screen.getByRole('button', { name: 'Komfort' });
  await category.focus();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(screen.getByRole('status')).toHaveText('Tickets im Warenkorb: 2. Summe: 56,00 €.');
  await expect(screen.getByRole('button', { name: 'Weiter' })).toBeEnabled();
  await screen.getByRole('button', { name: 'Weiter' }).press('Enter');
  await logIn(page, 'exist+best-seats@demo.test');
  await expect(page).toHaveURL(/\/payment\/checkout\/301\/30102/);
  await expect(screenOf(page).getByText('1 × Komfort')).toHaveCount(2);

  // Held seats keep their numbers, so the next ticket needs another one.
  await open(page, '/bestseat/301/30102');
  await expect(screen.getByRole('status')).toContainText('Tickets im Warenkorb: 2.');
  const priced = page.waitForRequest((request) => request.url().endsWith('/simulateprice'));
  await category.tap();
  const { selected } = (await priced).postDataJSON();
  expect(selected.seatReservations.map((seat: { externalId: string }) => seat.externalId)).toEqual([
    '0',
    '1',
    '2',
  ]);
});

test('tickets for the friends of the house wait for a login', async ({ page }) => {
  await open(page, '/bestseat/302/30201');
  const join = page.locator('nv-quota-selection').getByRole('button', { name: 'Mitglied werden' });
  await join.tap();
  // Who closes the login is asked again.
  await page.locator('nv-login').getByRole('button', { name: 'Zurück' }).tap();
  await join.tap();
  await logIn(page, 'member+best-seats@demo.test');
  const screen = screenOf(page);
  await expect(screen.getByRole('button', { name: 'Ticketarten: Freundeskreis' })).toBeVisible();
  await expect(screen.getByRole('button', { name: 'Premium 29,00 €' })).toBeEnabled();
});
