import { createReducer, on } from '@ngrx/store';
import { Map } from 'immutable';
import { EventsActions } from '../../../store/actions/events.actions';
import { HostsActions } from '../../../store/actions/hosts.actions';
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
