/*
 * Keeps venues in two places: list, which grows by merging, and otherHosts, which a fetchOther
 * answer replaces as a whole and a single venue is added to. Event pages hang beside them in a map
 * of maps, by venue and then by query item. The fetching flag goes up with a request for venues
 * and down with its answer or error; loaded goes up with the full list and down when that fails.
 */
import { createReducer, on } from '@ngrx/store';
import { Map } from 'immutable';
import { EventsActions } from '../../../store/actions/events.actions';
import { HostsActions } from '../../../store/actions/hosts.actions';
import { HostItem } from '../../../store/model/host';
import { Id, toKey } from '../../../store/model/key';
import {
  EMPTY_LIST_PAGE,
  PagedListState,
  whileFetching,
  withFailure,
  withPage,
} from '../../../store/model/list';
import { HostItemsState, initialHostItemsState } from '../../../store/state/content.state';

/** The venues, and the event lists of each. */
export const hostItemsReducer = createReducer(
  initialHostItemsState,
  on(HostsActions.fetch, HostsActions.fetchSingle, (state) => ({ ...state, fetching: true })),
  on(HostsActions.fetchSuccess, (state, { hosts, reset, fetchOther }) =>
    fetchOther
      ? {
          ...state,
          fetching: false,
          otherHosts: Map(hosts.map((host) => [toKey(host.id), host])),
          loadedItems: hosts.length + (reset ? 0 : state.loadedItems),
        }
      : {
          ...state,
          fetching: false,
          loaded: true,
          list: state.list.withMutations((list) =>
            hosts.forEach((host) => list.update(toKey(host.id), (held) => merge(held, host))),
          ),
        },
  ),
  on(HostsActions.fetchError, (state) => ({ ...state, fetching: false, loaded: false })),
  on(HostsActions.fetchSingleSucess, (state, { host }) => ({
    ...state,
    fetching: false,
    otherHosts: state.otherHosts.set(toKey(host.id), host),
  })),
  on(HostsActions.fetchSingleError, (state) => ({ ...state, fetching: false })),
  on(HostsActions.fetchByQueryItemIdSuccess, (state, { hostsResult }) => ({
    ...state,
    list: state.list.withMutations((list) =>
      hostsResult.items.forEach((host) =>
        list.update(toKey(host.id), (stored) => ({ ...stored, ...host })),
      ),
    ),
  })),
  on(EventsActions.fetchEventsForHost, (state, list) => changeEvents(state, list, whileFetching)),
  on(EventsActions.fetchEventsForHostSuccess, (state, { eventsResult, reset, ...list }) =>
    changeEvents(state, list, (page) => withPage(page, eventsResult, reset)),
  ),
  on(EventsActions.fetchEventsForHostError, (state, list) =>
    changeEvents(state, list, withFailure),
  ),
);

/** The list may leave out details that a curated group has brought. */
const merge = (held: HostItem | undefined, host: HostItem): HostItem => ({
  ...held,
  ...host,
  hostBasicInfo: mergeInfo(held?.hostBasicInfo, host.hostBasicInfo),
  hostDetails: mergeInfo(held?.hostDetails, host.hostDetails),
});
/**
 * Received fields win one by one, and held ones that the answer lacks stay: { images, address:
 * 'Old Street' } with { address: 'New Street' } keeps the images and takes the new address. With
 * one side present that side is returned as it is, and with neither the result is undefined. The
 * spread is shallow, so a nested array is replaced, not joined.
 */
const mergeInfo = <Info extends object>(held?: Info, received?: Info): Info | undefined =>
  held && received ? { ...held, ...received } : (received ?? held);

/**
 * The three event actions share this path. A venue or query item seen for the first time starts
 * from an empty Map or EMPTY_LIST_PAGE, so update receives a page even then.
 */
const changeEvents = (
  state: HostItemsState,
  { hostId, queryItemId }: { hostId: Id; queryItemId: Id },
  update: (page: PagedListState) => PagedListState,
): HostItemsState => ({
  ...state,
  events: state.events.update(toKey(hostId), Map(), (lists) =>
    lists.update(toKey(queryItemId), EMPTY_LIST_PAGE, update),
  ),
});
