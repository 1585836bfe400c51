/*
 * Reads the query items and the paged lists that belong to them: events, subcategories, hosts and
 * the members of groups. The item list holds received and remembered items together; `selectDrawn`
 * passes on both for display, while `selectQueryItems` takes the remembered ones out. A page holds
 * keys, which `selectListed` turns into records from one of these two sources. The state of the
 * pages also tells whether the contents were answered or failed.
 */
import { createSelector } from '@ngrx/store';
import { Id, toKey } from '../model/key';
import { EMPTY_LIST_PAGE, PagedListState } from '../model/list';
import { QueryItemsState } from '../state/content.state';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';
import { selectListed } from './pick';

const selectSlice = (state: RootState) => state.queryItems;
const selectDrawn = createSelector(selectSlice, ({ list }) => list);
/**
 * Keys of items that are in the list too. With 1, 2 and 3 in the list and 2 remembered,
 * `selectQueryItems` has 1 and 3, and `hasQueryItem` is false for 2.
 */
const selectRemembered = createSelector(selectSlice, ({ remembered }) => remembered);
/** What the server has told. Only these tell what to ask for. */
const selectQueryItems = createSelector(selectDrawn, selectRemembered, (list, remembered) =>
  list.deleteAll(remembered),
);

/**
 * A key without a page gets the shared empty page, so readers can destructure the result and see
 * the same object each time.
 */
const pageOf = (field: 'events' | 'queryItems' | 'hosts' | 'groups') =>
  memoizeByJson((id: Id) =>
    createSelector(selectSlice, (state) => state[field].get(toKey(id), EMPTY_LIST_PAGE)),
  );
const selectEventsByQueryItem = pageOf('events');
const selectQueryItemsByQueryItem = pageOf('queryItems');
const selectHostsByQueryItem = pageOf('hosts');
const selectGroupById = pageOf('groups');

/**
 * One failed list is enough, even if the others of this key arrived. A key that has no lists has
 * not failed. Groups are not looked at here, because `hasGroupGaps` puts the keys of a group's
 * members through this check.
 */
const hasFailed = ({ events, queryItems, hosts }: QueryItemsState, key: string): boolean =>
  [events, queryItems, hosts].some((lists) => !!lists.get(key)?.hasFailed);

/**
 * The comparison with false is deliberate: a page that is missing was not asked for and must not
 * pass as answered. For the same reason the callers read the maps directly and not through
 * `pageOf`, which would put the empty page in its place.
 */
const isIdle = (page?: PagedListState): boolean => page?.fetching === false;

export const QueryItemsSelectors = {
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  selectQueryItems,
  hasQueryItem: memoizeByJson((queryItemId: Id) =>
    createSelector(selectQueryItems, (list) => list.has(toKey(queryItemId))),
  ),
  select: memoizeByJson((queryItemId: Id) =>
    createSelector(selectQueryItems, (list) => list.get(toKey(queryItemId))),
  ),
  isRemembered: memoizeByJson((queryItemId: Id) =>
    createSelector(selectRemembered, (remembered) => remembered.has(toKey(queryItemId))),
  ),
  selectQueryItemByAppRoute: memoizeByJson((appRoute: string) =>
    createSelector(selectQueryItems, (list) => list.find((item) => item.appRoute === appRoute)),
  ),
  selectQueryItemsByQueryItem,
  /** Also those of the last visit, until there is an answer. */
  selectSubcategories: memoizeByJson((queryItemId: Id) =>
    selectListed(selectDrawn, selectQueryItemsByQueryItem(queryItemId)),
  ),
  selectReceivedSubcategories: memoizeByJson((queryItemId: Id) =>
    selectListed(selectQueryItems, selectQueryItemsByQueryItem(queryItemId)),
  ),
  selectEventsByQueryItem,
  selectEventsFetching: memoizeByJson((queryItemId: Id) =>
    createSelector(selectEventsByQueryItem(queryItemId), ({ fetching }) => fetching),
  ),
  selectLoadedEventsForQueryItem: memoizeByJson((queryItemId: Id) =>
    createSelector(selectEventsByQueryItem(queryItemId), ({ loadedItems }) => loadedItems),
  ),
  selectHostsByQueryItem,
  /** The contents have been asked for and are here, even if they are none or could not be had. */
  isAnswered: memoizeByJson((queryItemId: Id) =>
    createSelector(selectSlice, ({ events, queryItems, hosts }) =>
      [events, queryItems, hosts].some((lists) => isIdle(lists.get(toKey(queryItemId)))),
    ),
  ),
  /** They were asked for in vain. */
  hasFailed: memoizeByJson((queryItemId: Id) =>
    createSelector(selectSlice, (state) => hasFailed(state, toKey(queryItemId))),
  ),
  selectGroupById,
  isGroupAnswered: memoizeByJson((groupId: Id) =>
    createSelector(selectSlice, ({ groups }) => isIdle(groups.get(toKey(groupId)))),
  ),
  /** Some of its members were. */
  hasGroupGaps: memoizeByJson((groupId: Id) =>
    createSelector(selectSlice, selectGroupById(groupId), (state, { list }) =>
      list.some((key) => hasFailed(state, key)),
    ),
  ),
  selectQueryItemsByGroupId: memoizeByJson((groupId: Id) =>
    selectListed(selectDrawn, selectGroupById(groupId)),
  ),
};
