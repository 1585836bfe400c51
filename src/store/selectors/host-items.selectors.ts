import { createSelector } from '@ngrx/store';
import { Id, toKey } from '../model/key';
import { EMPTY_LIST_PAGE } from '../model/list';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';
import { selectListed } from './pick';
import { QueryItemsSelectors } from './query-items.selectors';

const selectHostState = (state: RootState) => state.hostItems;
const selectList = createSelector(selectHostState, ({ list }) => list);

/** The paging of one event list of one venue. */
const selectEventsPage = memoizeByJson((hostId: Id, queryItemId: Id) =>
  createSelector(
    selectHostState,
    ({ events }) => events.get(toKey(hostId))?.get(toKey(queryItemId)) ?? EMPTY_LIST_PAGE,
  ),
);

export const HostItemsSelectors = {
  selectHostState,
  selectList,
  isFetching: createSelector(selectHostState, ({ fetching }) => fetching),
  select: memoizeByJson((hostId: Id) =>
    createSelector(
      selectHostState,
      ({ list, otherHosts }) => list.get(toKey(hostId)) ?? otherHosts.get(toKey(hostId)),
    ),
  ),
  selectHostsForQueryItem: memoizeByJson((queryItemId: Id) =>
    selectListed(selectList, QueryItemsSelectors.selectHostsByQueryItem(queryItemId)),
  ),
  selectEventsPage,
  selectEventsForHostFetching: memoizeByJson((hostId: Id, queryItemId: Id) =>
    createSelector(selectEventsPage(hostId, queryItemId), ({ fetching }) => fetching),
  ),
  selectEventsForHostLoadedItems: memoizeByJson((hostId: Id, queryItemId: Id) =>
    createSelector(selectEventsPage(hostId, queryItemId), ({ loadedItems }) => loadedItems),
  ),
};
