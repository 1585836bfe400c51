/*
 * Looks up a card's width in the page configuration, from the most special setting to the most
 * general.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { SalesChannelConfig } from '../model/config';
import { QueryItem } from '../model/query-item';

/** How many of 12 columns a card takes in a category list. */
@Pipe({ name: 'categoryGridSize' })
export class CategoryGridSizePipe implements PipeTransform {
  transform(item: QueryItem, { APP_CONFIG }: Pick<SalesChannelConfig, 'APP_CONFIG'>): number {
    const { contentItems, legacyCategoryListGrid } = APP_CONFIG.pages.dynamicContentPage;
    const type = item.appearanceInApp?.interstitialType;
    // No type, no entry for it and an entry without a width all lead on to the legacy width, and
    // without that to 12.
    return (
      (type && contentItems.queryItem?.[type]?.categoryListGrid) ?? legacyCategoryListGrid ?? 12
    );
  }
}
