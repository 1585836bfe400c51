import { OrderedSet } from 'immutable';
import { Id, toKey } from './key';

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

/** The list with one more page, or with this page alone. What is listed already keeps its place. */
export function withPage(
  state: PagedListState,
  { items, resultsCount, totalCount }: ListResult<{ id: Id }>,
  reset = false,
): PagedListState {
  const { list, loadedItems } = reset ? EMPTY_LIST_PAGE : state;
  return {
    fetching: false,
    list: list.union(items.map(({ id }) => toKey(id))),
    loadedItems: loadedItems + resultsCount,
    totalCount,
  };
}
