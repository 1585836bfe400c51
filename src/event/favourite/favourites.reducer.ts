/*
 * Keeps the keys of the events on the wish list, together with whether they are being fetched, are
 * known or could not be had. The list is loaded through the performance alert actions, while
 * selecting or deselecting an event changes it locally at once.
 */
import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { FavouritesActions } from '../../store/actions/favourites.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { toKey } from '../../store/model/key';
import { initialFavouritesState } from '../../store/state/event.state';

/**
 * A new fetch leaves `list` and `isKnown` as they are, so known wishes outlast a reload. With
 * `reset`, the answer replaces the list; without it, the answer is merged in, and keys 1 and 2
 * plus an answer of 2 and 3 give 1, 2 and 3. A failure keeps the keys but no longer calls them
 * known.
 */
export const favouritesReducer = createReducer(
  initialFavouritesState,
  on(PerformanceAlertsActions.fetchPerformanceAlertCustomer, (state) => ({
    ...state,
    fetching: true,
    hasFailed: false,
  })),
  on(
    PerformanceAlertsActions.fetchPerformanceAlertCustomerSuccess,
    (state, { performanceAlertResponse, reset }) => ({
      ...state,
      fetching: false,
      isKnown: true,
      list: (reset ? initialFavouritesState.list : state.list).union(
        performanceAlertResponse.map(({ event }) => toKey(event.id)),
      ),
    }),
  ),
  on(PerformanceAlertsActions.fetchPerformanceAlertCustomerError, (state) => ({
    ...state,
    fetching: false,
    hasFailed: true,
    isKnown: false,
  })),
  on(FavouritesActions.selectFavourite, (state, { eventItem }) => ({
    ...state,
    list: state.list.add(toKey(eventItem.id)),
  })),
  on(FavouritesActions.deselectFavourite, (state, { eventItem }) => ({
    ...state,
    list: state.list.remove(toKey(eventItem.id)),
  })),
  on(FavouritesActions.reset, AuthActions.resetAfterAuth, () => initialFavouritesState),
);
