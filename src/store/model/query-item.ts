import { ActionType, InAppComponentType, InterstitialType } from './content.enums';
import { Image } from './image';

/** A piece of curated content: a group with a query for its contents, or a card of its own. */
export interface QueryItem {
  id: number;
  title?: string;
  subtitle?: string;
  /** "/queryitem/client" marks the record as a query item. */
  uri?: string;
  /** Where the contents come from, below the server's address. */
  queryUri?: string;
  queryData?: QueryData;
  actionType?: ActionType;
  appRoute?: string;
  externalRoute?: string;
  mainImage?: Image;
  images?: string[];
  ctaButtonLabel?: string;
  appearanceInAppJson?: string;
  appearanceInApp?: AppearanceInApp;
  inAppComponentName?: InAppComponentType;
  validSubscriptionIds?: number[];
  htmlElement?: string;
  videoId?: string;
  priority?: number;
}

/** Parameters of a content query, sent as they are. */
export type QueryData = Record<string, QueryValue | QueryValue[] | undefined>;
export type QueryValue = string | number | boolean | null;

export interface AppearanceInApp {
  interstitialType?: InterstitialType;
  interstitialTitle?: string;
  interstitialSubtitle?: string;
  interstitialDescription?: string;
  interstitialCtaButtonLabel?: string;
  backgroundColor?: string;
  textContent?: string;
  showImageOnDetailPage?: boolean;
}

/** A hit of the global search. */
export interface SearchResult extends QueryItem {
  subLabels?: string[];
  resultsource?: string;
}

/** Asks for the groups of one screen in one region. */
export interface GroupQuery {
  groupId: number;
  regionId: number;
}
