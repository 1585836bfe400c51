import {
  ActionType,
  InAppComponentType,
  InterstitialType,
} from '../../../src/store/model/content.enums';
import { Image } from '../../../src/store/model/image';
import { QueryData } from '../../../src/store/model/query-item';
import { Region } from '../../../src/store/model/region';
import { Language } from '../programme';

/** A piece of content as an editor writes it down; content.ts makes the platform's record of it. */
export interface Entry extends EntryTexts {
  /** How it is drawn where it stands as a card. */
  card?: InterstitialType;
  picture?: Image;
  /** Where a tap leads: a screen of its own, or with a "/" an address as it stands. */
  appRoute?: string;
  externalRoute?: string;
  videoId?: string;
  actionType?: ActionType;
  inAppComponentName?: InAppComponentType;
  queryUri?: string;
  queryData?: QueryData;
}

/** Titles and descriptions may hold HTML. */
export interface EntryTexts {
  title?: string;
  subtitle?: string;
  description?: string;
  button?: string;
  /** The page that a story opens. */
  text?: string;
}

export type Translated = Record<Language, EntryTexts>;

/** Where a visitor is, and what they read. */
export interface Place {
  region: Region;
  language: Language;
}

/** A list of events: a row of cards, or a card that opens it. */
export const events = (queryData: QueryData): Entry => ({
  actionType: ActionType.EventAction,
  appRoute: 'events',
  queryUri: '/events',
  queryData: { basic: true, additional: true, limit: 20, ...queryData },
});

/** The cards of another group. */
export const cardsOf = (groupId: number, { region }: Place): Entry => ({
  actionType: ActionType.QueryItemAction,
  appRoute: 'categories',
  queryUri: '/queryitem/client',
  queryData: { groupId, regionId: region.id },
});

/** All houses of the region, or some of them. */
export const venues = ({ region }: Place, hostIds?: number[]): Entry => ({
  actionType: ActionType.HostAction,
  appRoute: 'hosts',
  queryUri: '/hostscache',
  queryData: { basic: true, additional: true, regionIds: [region.id], ...(hostIds && { hostIds }) },
});
