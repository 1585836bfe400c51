/*
 * Describes the slices for events, favourites, ratings and performance alerts, each with the value
 * it starts from. Their collections are immutable, so an update makes a new one that selectors can
 * tell from the old by reference.
 */
import { Map, OrderedSet } from 'immutable';
import { EventItem, PerformanceAlert, Rating } from '../model/event';
import { EMPTY_LIST_PAGE, PagedListState } from '../model/list';

export interface EventItemsState {
  fetching: boolean;
  events: Map<string, EventItem>;
  otherEvents: PagedListState;
}
export const initialEventItemsState: EventItemsState = {
  fetching: false,
  events: Map(),
  otherEvents: EMPTY_LIST_PAGE,
};

export interface FavouritesState {
  fetching: boolean;
  hasFailed: boolean;
  /** An empty list that is asked for anew is still the empty one. */
  isKnown: boolean;
  list: OrderedSet<string>;
  loadedItems: number;
  totalCount: number;
}
/**
 * The empty list page brings the paging fields, and isKnown starts as false: an empty list at the
 * start is not yet an answer.
 */
export const initialFavouritesState: FavouritesState = { ...EMPTY_LIST_PAGE, isKnown: false };

export interface RatingsState {
  fetching: boolean;
  /** Of every event, the newest first. */
  ratings: Rating[];
  ratingPerEvent: Map<string, number[]>;
  addingAllowed: Map<string, boolean>;
}
export const initialRatingsState: RatingsState = {
  fetching: false,
  ratings: [],
  ratingPerEvent: Map(),
  addingAllowed: Map(),
};

export interface PerformanceAlertState {
  fetching: boolean;
  performanceAlertsPerEvent: Map<string, PerformanceAlert[]>;
}
export const initialPerformanceAlertState: PerformanceAlertState = {
  fetching: false,
  performanceAlertsPerEvent: Map(),
};
