import { expect, open, screenOf, test } from './visit';

test("starts in the region of the session's user, and comes back to the chosen one", async ({
  page,
}) => {
  const reported: (string | null)[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname === '/api/user/region') reported.push(searchParams.get('regionId'));
  });
  const region = (name: string) => page.getByRole('radio', { name });
  const openPicker = () => screenOf(page).getByRole('button', { name: 'Region wechseln' }).click();

  await open(page);
  await openPicker();
  await expect(region('Berlin')).toBeChecked();
  await region('Hamburg').click();
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect.poll(() => reported).toEqual(['1', '2']);

  await page.waitForLoadState('networkidle');
  await page.reload();
  await page.waitForLoadState('networkidle');
  await openPicker();
  await expect(region('Hamburg')).toBeChecked();
  expect(reported).toEqual(['1', '2']);
});
