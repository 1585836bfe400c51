import { ContentItemConfig, PagesConfig } from '../../store/model/config';
import { ContentEntry, isQueryItem } from '../../store/model/content-entry';
import { ContentItemTypes } from '../../store/model/content.enums';
import { QueryItem } from '../../store/model/query-item';

/** What is drawn, and in what surroundings. */
export interface CardPlace {
  type?: ContentItemTypes;
  item?: ContentEntry;
  /** In the sliding row of a group. */
  inSlider: boolean;
  /** In a grid or a list. */
  inList: boolean;
}

export interface CardSize {
  width?: string;
  height?: string;
  ratio?: string;
}

const holdsQueryItem = ({ type, item }: CardPlace): boolean =>
  type === ContentItemTypes.QueryItem || isQueryItem(item);

/** The card that the edition has chosen. A query item among events or venues has none. */
export function findCardConfig(
  { contentItems, legacyQueryItemFallback }: PagesConfig['dynamicContentPage'],
  place: CardPlace,
): ContentItemConfig | undefined {
  const { type, item } = place;
  if (!holdsQueryItem(place)) return type && (contentItems[type] as ContentItemConfig);
  if (type && type !== ContentItemTypes.QueryItem && contentItems[type]) return undefined;
  const displayType = (item as QueryItem | undefined)?.appearanceInApp?.interstitialType;
  return contentItems.queryItem?.[displayType || legacyQueryItemFallback];
}

/** The sizes that the card lays itself out by. */
export function sizeCard({ width, height, ratio }: ContentItemConfig, place: CardPlace): CardSize {
  const size: CardSize = ratio ? { ratio: `${ratio * 100}%` } : {};
  const configured = { ...size, height: toPixels(height) };
  if (place.inSlider) return { ...configured, width: toPixels(width) };
  if (!holdsQueryItem(place))
    return place.type === ContentItemTypes.EventItem ? { ...size, width: '100%' } : size;
  if (!place.inList) return configured;
  const { appearanceInApp, images } = (place.item ?? {}) as Partial<QueryItem>;
  const isPlain = appearanceInApp?.backgroundColor && !images?.length;
  return { ...(isPlain ? configured : size), width: '100%' };
}

const toPixels = (size?: number) => (size === undefined ? undefined : `${size}px`);
