import { OrderedSet, Set } from 'immutable';
import { hasId, Id, toKey } from './key';

/** One page of a list, as the server answers it. */
export interface ListResult<T> {
  items: T[];
  /** Records in this answer. */
  resultsCount: number;
  /** Records that match on the server. */
  totalCount: number;
}

/** The server may answer an empty list with nothing at all. What it doesn't count is what it sent. */
export const toListResult = <T>(answer?: Partial<ListResult<T>> | null): ListResult<T> => {
  const items = answer?.items ?? [];
  return {
    // Those without an id would all be one and the same.
    items: items.filter((item) => hasId(item as { id?: Id })),
    resultsCount: answer?.resultsCount ?? items.length,
    totalCount: answer?.totalCount ?? items.length,
  };
};

/** What is known of a list that loads page by page. */
export interface PagedListState {
  fetching: boolean;
  /** The last answer was lost: that is not an empty list. */
  hasFailed: boolean;
  /** Keys in the order loaded. */
  list: OrderedSet<string>;
  /** The offset of the next page: records received, which can be more than keys held. */
  loadedItems: number;
  totalCount: number;
  /** Which evenings a list of events was sent: the record of an event holds those of all lists. */
  performances: Set<string>;
}

export const EMPTY_LIST_PAGE: PagedListState = {
  fetching: false,
  hasFailed: false,
  list: OrderedSet(),
  loadedItems: 0,
  totalCount: 0,
  performances: Set(),
};

/** There is more of it on the server: what we have of it says nothing about how long it is. */
export const goesOn = ({ loadedItems, totalCount }: PagedListState): boolean =>
  loadedItems < totalCount;

/** The list while it is asked for anew, or for more. */
export const whileFetching = (state: PagedListState): PagedListState => ({
  ...state,
  fetching: true,
  hasFailed: false,
});

/** The list after an answer that was lost. */
export const withFailure = (state: PagedListState): PagedListState => ({
  ...state,
  fetching: false,
  hasFailed: true,
});

/** The list with one more page, or with this page alone. What is listed already keeps its place. */
export function withPage(
  state: PagedListState,
  { items, resultsCount, totalCount }: ListResult<{ id: Id; selectedPerformance?: { id: Id } }>,
  reset = false,
): PagedListState {
  const { list, loadedItems, performances } = reset ? EMPTY_LIST_PAGE : state;
  return {
    fetching: false,
    hasFailed: false,
    list: list.union(items.map(({ id }) => toKey(id))),
    loadedItems: loadedItems + resultsCount,
    totalCount,
    performances: performances.union(
      items.flatMap(({ selectedPerformance: sent }) => (sent ? toKey(sent.id) : [])),
    ),
  };
}
