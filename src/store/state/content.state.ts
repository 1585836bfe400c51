import { List, Map, OrderedMap, Set } from 'immutable';
import { HostItem } from '../model/host';
import { PagedListState } from '../model/list';
import { Message } from '../model/message';
import { QueryItem, SearchResult } from '../model/query-item';

export interface QueryItemsState {
  fetching: boolean;
  list: OrderedMap<string, QueryItem>;
  /** Those of the last visit, which no answer has brought yet: to be drawn, never to be asked with. */
  remembered: Set<string>;
  /** What each query item lists, by its id; `groups` by the id of the group. */
  events: Map<string, PagedListState>;
  queryItems: Map<string, PagedListState>;
  hosts: Map<string, PagedListState>;
  groups: Map<string, PagedListState>;
}
export const initialQueryItemsState: QueryItemsState = {
  fetching: false,
  list: OrderedMap(),
  remembered: Set(),
  events: Map(),
  queryItems: Map(),
  hosts: Map(),
  groups: Map(),
};

export interface HostItemsState {
  fetching: boolean;
  /** In the order of the server. */
  list: OrderedMap<string, HostItem>;
  otherHosts: Map<string, HostItem>;
  loadedItems: number;
  loaded: boolean;
  /** Event lists by venue, then by query item. */
  events: Map<string, Map<string, PagedListState>>;
}
export const initialHostItemsState: HostItemsState = {
  fetching: false,
  list: OrderedMap(),
  otherHosts: Map(),
  loadedItems: 0,
  loaded: false,
  events: Map(),
};

export interface SearchState {
  results: SearchResult[];
  fetching: boolean;
  /** The last search was not answered: that is not the same as no hits. */
  hasFailed: boolean;
  searchTerm: string;
  previousSearchTerms: List<SearchResult>;
  showSearch: boolean;
  userHasSearched: boolean;
  searchSuccessful: boolean;
}
export const initialSearchState: SearchState = {
  results: [],
  fetching: false,
  hasFailed: false,
  searchTerm: '',
  previousSearchTerms: List(),
  showSearch: false,
  userHasSearched: false,
  searchSuccessful: true,
};

/** Messages and recommendations have one each. */
export interface InboxState {
  polling: boolean;
  fetching: boolean;
  loaded: boolean;
  /** The newest first. */
  messages: OrderedMap<string, Message>;
  pageIndex: number;
  pageSize: number;
  fetchedAll: boolean;
  countNew: number;
  fetchingCountNew: boolean;
  loadedCountNew: boolean;
}
export const initialInboxState: InboxState = {
  polling: false,
  fetching: false,
  loaded: false,
  messages: OrderedMap(),
  pageIndex: 0,
  pageSize: 20,
  fetchedAll: false,
  countNew: 0,
  fetchingCountNew: false,
  loadedCountNew: false,
};
