import { OrderedSet } from 'immutable';

/** One page of a list, as the server answers it. */
export interface ListResult<T> {
  items: T[];
  /** Records in this answer. */
  resultsCount: number;
  /** Records that match on the server. */
  totalCount: number;
}

/** What is known of a list that loads page by page. */
export interface PagedListState {
  fetching: boolean;
  /** Keys in the order loaded. */
  list: OrderedSet<string>;
  /** The offset of the next page: records received, which can be more than keys held. */
  loadedItems: number;
  totalCount: number;
}

export const EMPTY_LIST_PAGE: PagedListState = {
  fetching: false,
  list: OrderedSet(),
  loadedItems: 0,
  totalCount: 0,
};
