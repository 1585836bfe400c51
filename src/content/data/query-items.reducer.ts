import { createReducer, on } from '@ngrx/store';
import { EventsActions } from '../../store/actions/events.actions';
import { HostsActions } from '../../store/actions/hosts.actions';
import { initAction } from '../../store/actions/init.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { sortByPriority } from '../../store/model/content-entry';
import { Id, toKey } from '../../store/model/key';
import {
  EMPTY_LIST_PAGE,
  PagedListState,
  whileFetching,
  withFailure,
  withPage,
} from '../../store/model/list';
import { QueryItem } from '../../store/model/query-item';
import { StorageKeys } from '../../store/model/storage-keys';
import { initialQueryItemsState, QueryItemsState } from '../../store/state/content.state';
import { readHomeMemory } from './home-memory';

/** The curated content: every query item once, and by their ids what each of them lists. */
export const queryItemsReducer = createReducer(
  initialQueryItemsState,
  on(initAction, (state, stored) => {
    const memory = readHomeMemory(stored[StorageKeys.KEY_HOME]);
    if (!memory?.members.length) return state;
    const { groupId, members, rows } = memory;
    const listed = rows.filter(({ items }) => items.length);
    return listed.reduce(
      (next, { id, items }) => show(next, 'queryItems', id, items),
      show(state, 'groups', groupId, members),
    );
  }),
  on(QueryItemActions.fetchById, QueryItemActions.fetch, (state) => ({ ...state, fetching: true })),
  on(QueryItemActions.fetchByIdError, QueryItemActions.fetchError, (state) => ({
    ...state,
    fetching: false,
  })),
  on(QueryItemActions.fetchByIdSuccess, (state, { queryItem }) => ({
    ...state,
    fetching: false,
    list: state.list.set(toKey(queryItem.id), queryItem),
    remembered: state.remembered.remove(toKey(queryItem.id)),
  })),
  on(QueryItemActions.fetchSuccess, (state, { queryItems }) => ({
    ...merge(state, queryItems),
    fetching: false,
  })),

  on(QueryItemActions.fetchByGroupId, (state, { queryData: { groupId } }) =>
    change(state, 'groups', groupId, whileFetching),
  ),
  on(QueryItemActions.fetchByGroupIdSuccess, (state, { groupId, queryResult }) =>
    change(merge(state, queryResult.items), 'groups', groupId, (page) =>
      withPage(page, queryResult, true),
    ),
  ),
  on(QueryItemActions.fetchByGroupIdError, (state, { groupId }) =>
    // What is remembered would wait for its events for ever.
    change(state, 'groups', groupId, (page) =>
      withFailure(page.loadedItems ? page : EMPTY_LIST_PAGE),
    ),
  ),

  on(QueryItemActions.fetchSubcategories, (state, { queryItemId }) =>
    (['events', 'queryItems', 'hosts'] as const)
      .filter((lists) => state[lists].get(toKey(queryItemId))?.hasFailed)
      .reduce((next, lists) => change(next, lists, queryItemId, whileFetching), state),
  ),
  on(
    QueryItemActions.fetchSubcategoriesSuccess,
    (state, { queryItemId, queryResult, resetQueryItemEntitiesList }) => {
      const isEmptied = resetQueryItemEntitiesList && !queryResult.items.length;
      const merged = merge(isEmptied ? empty(state, queryItemId) : state, queryResult.items);
      return change(merged, 'queryItems', queryItemId, (page) =>
        byPriority(withPage(page, queryResult, resetQueryItemEntitiesList), merged),
      );
    },
  ),
  on(QueryItemActions.fetchSubcategoriesError, (state, { queryItemId }) =>
    change(state, 'queryItems', queryItemId, withFailure),
  ),
  on(
    HostsActions.fetchByQueryItemIdSuccess,
    (state, { queryItemId, hostsResult, resetQueryItemEntitiesList }) =>
      change(state, 'hosts', queryItemId, (page) =>
        withPage(page, hostsResult, resetQueryItemEntitiesList),
      ),
  ),
  on(EventsActions.fetchByQueryItemId, (state, { queryItemId }) =>
    change(state, 'events', queryItemId, whileFetching),
  ),
  on(
    EventsActions.fetchByQueryItemIdSuccess,
    (state, { queryItemId, eventsResult, resetQueryItemEntitiesList }) =>
      change(state, 'events', queryItemId, (page) =>
        withPage(page, eventsResult, resetQueryItemEntitiesList),
      ),
  ),
  on(EventsActions.fetchByQueryItemIdError, (state, { queryItemId }) =>
    change(state, 'events', queryItemId, withFailure),
  ),

  on(QueryItemActions.resetToDefaultState, () => initialQueryItemsState),
);

const change = (
  state: QueryItemsState,
  lists: 'events' | 'queryItems' | 'hosts' | 'groups',
  id: Id,
  update: (page: PagedListState) => PagedListState,
): QueryItemsState => ({
  ...state,
  [lists]: state[lists].update(toKey(id), EMPTY_LIST_PAGE, update),
});

/** A list as it was when it was last seen: nothing has loaded yet. The next answer replaces it. */
const show = (
  state: QueryItemsState,
  lists: 'queryItems' | 'groups',
  id: Id,
  items: QueryItem[],
): QueryItemsState =>
  change(remember(merge(state, items), items), lists, id, (page) =>
    withPage(page, { items, resultsCount: 0, totalCount: items.length }, true),
  );

const keysOf = (items: readonly QueryItem[]): string[] => items.map(({ id }) => toKey(id));

const remember = (state: QueryItemsState, items: readonly QueryItem[]): QueryItemsState => ({
  ...state,
  remembered: state.remembered.union(keysOf(items)),
});

/** An answer without records does not say what kind it lacks: none of any kind is left. */
const empty = (state: QueryItemsState, id: Id): QueryItemsState => ({
  ...state,
  events: state.events.delete(toKey(id)),
  hosts: state.hosts.delete(toKey(id)),
});

/**
 * A record may come with fewer fields than the one we have: what it lacks stays. What is only
 * remembered goes, or a subtitle that the editors took away would stay for good.
 */
const merge = (state: QueryItemsState, received: readonly QueryItem[]): QueryItemsState => ({
  ...state,
  remembered: state.remembered.subtract(keysOf(received)),
  list: state.list.withMutations((list) =>
    received.forEach((item) => {
      const key = toKey(item.id);
      list.set(key, state.remembered.has(key) ? item : { ...list.get(key), ...item });
    }),
  ),
});

/** Each answer comes mixed already; here nothing is left to chance. */
const byPriority = (page: PagedListState, { list }: QueryItemsState): PagedListState => {
  const items = page.list.toArray().flatMap((key) => list.get(key) ?? []);
  const sorted = sortByPriority(items, () => 0);
  return { ...page, list: page.list.clear().union(sorted.map(({ id }) => toKey(id))) };
};
