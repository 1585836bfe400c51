/*
 * Checks the order in which a card's width is looked up: its own type first, then the legacy
 * setting, then 12.
 */
import { SalesChannelConfig } from '../model/config';
import { InterstitialType } from '../model/content.enums';
import { CategoryGridSizePipe } from './category-grid-size.pipe';

it.each([
  [InterstitialType.QueryItemTextOver, 6, 12],
  [InterstitialType.QueryItemFull, 6, 6],
  [undefined, 6, 6],
  [undefined, undefined, 12],
])('gives a card of type %s its columns', (interstitialType, legacyCategoryListGrid, columns) => {
  // FULL has an entry without a width, so its row falls through to the legacy 6, while the 12 of
  // TEXTOVER wins over it.
  const queryItem = { TEXTOVER: { categoryListGrid: 12 }, FULL: {} };
  const config = {
    APP_CONFIG: {
      pages: { dynamicContentPage: { contentItems: { queryItem }, legacyCategoryListGrid } },
    },
  } as unknown as SalesChannelConfig;
  const item = { id: 1, appearanceInApp: { interstitialType } };
  expect(new CategoryGridSizePipe().transform(item, config)).toBe(columns);
});
