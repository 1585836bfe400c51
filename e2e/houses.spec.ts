/*
 * Visits the app once per entry of a table, with the entry's key in a cookie that is set before
 * the page opens.
 */
import { expect, open, screenOf, test } from './visit';

const houses = [
  { key: 'lmapp', name: 'Lumetra', accent: '#0a6b4f' },
  { key: 'hollin', name: 'Oper Hollin', accent: '#000' },
  { key: 'ruvo', name: 'Ruvo', accent: '#6a2fc2' },
  { key: 'tarsk', name: 'Tarsk', accent: '#c01d1d' },
];

for (const { key, name, accent } of houses)
  test(`${name} opens in its own name and colour`, async ({ page, context, baseURL }) => {
    await context.addCookies([{ name: 'edition', value: key, url: baseURL }]);
    await open(page);
    await expect(screenOf(page).getByRole('img', { name, exact: true })).toBeVisible();
    // The value is compared as text: a computed 'rgb(0, 0, 0)' wouldn't match '#000'.
    await expect(page.locator('body')).toHaveCSS('--nv-accent', accent);
  });
