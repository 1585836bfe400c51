import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { FavouritesActions } from '../../store/actions/favourites.actions';
import { MessagesActions, RecommendationsActions } from '../../store/actions/inbox.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import {
  EventItem,
  mergeRelevantPerformances,
  withRelevantPerformances,
} from '../../store/model/event';
import { toKey } from '../../store/model/key';
import { EMPTY_LIST_PAGE, withPage } from '../../store/model/list';
import { EventItemsState, initialEventItemsState } from '../../store/state/event.state';

/** Every event that any screen has loaded, once. */
export const eventItemsReducer = createReducer(
  initialEventItemsState,
  on(EventsActions.fetch, (state) => ({ ...state, fetching: true })),
  on(EventsActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(
    EventsActions.fetchSuccess,
    SeatplanActions.handleError,
    SeatplanActions.refetchPerformanceSuccess,
    PackageActions.fetchPerformanceForPackageSuccess,
    (state, { eventItem }) => ({ ...merge(state, [eventItem]), fetching: false }),
  ),
  on(
    MessagesActions.fetchEventsSuccess,
    RecommendationsActions.fetchEventsSuccess,
    (state, { events }) => merge(state, events),
  ),
  on(EventsActions.fetchEventsForHostSuccess, (state, { eventsResult }) =>
    merge(state, eventsResult.items),
  ),
  on(PackageActions.fetchSuccess, (state, { packages }) =>
    merge(
      state,
      packages.flatMap(({ events = [] }) => events),
    ),
  ),
  on(
    EventsActions.fetchByQueryItemIdSuccess,
    (state, { eventsResult, performancesAsEvents, resetRelevantPerformances }) =>
      mergeList(state, eventsResult.items, performancesAsEvents, resetRelevantPerformances),
  ),
  on(EventsActions.setEventsFromCalendarList, (state, { eventsResult, performancesAsEvents }) =>
    mergeList(state, eventsResult.items, performancesAsEvents),
  ),
  on(EventsActions.fetchOther, (state) => ({
    ...state,
    otherEvents: { ...state.otherEvents, fetching: true },
  })),
  on(EventsActions.fetchOtherSuccess, (state, { eventsResult, reset }) => ({
    ...merge(state, eventsResult.items),
    otherEvents: withPage(state.otherEvents, eventsResult, reset),
  })),
  on(EventsActions.fetchOtherError, (state) => ({
    ...state,
    otherEvents: { ...state.otherEvents, fetching: false },
  })),
  // A tag lists what is on in the visitor's region.
  on(
    EventsActions.clearOther,
    AuthActions.resetAfterAuth,
    RegionActions.hasBeenChanged,
    (state) => ({ ...state, otherEvents: EMPTY_LIST_PAGE }),
  ),
  on(ProfileActions.addArtist, (state, { name }) => like(state, name, true)),
  on(ProfileActions.removeArtist, (state, { name }) => like(state, name, false)),
  on(FavouritesActions.selectFavourite, (state, { eventItem }) => favour(state, eventItem, true)),
  on(FavouritesActions.deselectFavourite, (state, { eventItem }) =>
    favour(state, eventItem, false),
  ),
  on(
    PerformanceAlertsActions.fetchPerformanceAlertCustomerSuccess,
    (state, { performanceAlertResponse }) =>
      merge(
        state,
        performanceAlertResponse.map(({ event, favourite }) => ({
          ...event,
          favorised: favourite,
        })),
      ),
  ),
);

/** A list sends less of an event than its page: what a record lacks stays as it was. */
const merge = (state: EventItemsState, received: readonly EventItem[]): EventItemsState => ({
  ...state,
  events: state.events.withMutations((events) =>
    received.forEach((event) =>
      events.update(toKey(event.id), (stored) => ({ ...stored, ...event })),
    ),
  ),
});

/** Events of a list bring the performances of its period: they join those we know. */
function mergeList(
  state: EventItemsState,
  items: readonly EventItem[],
  performancesAsEvents: boolean,
  reset = false,
): EventItemsState {
  const received = performancesAsEvents ? withRelevantPerformances(items) : items;
  return merge(
    state,
    received.map((event) => {
      const { relevantPerformances } = event;
      const stored = state.events.get(toKey(event.id));
      return {
        ...event,
        ...(relevantPerformances && {
          relevantPerformances: mergeRelevantPerformances(
            stored?.relevantPerformances ?? [],
            relevantPerformances,
            reset,
          ),
        }),
        // One evening among many is not the one that lists with one entry for each event show.
        ...(performancesAsEvents &&
          stored?.selectedPerformance && { selectedPerformance: stored.selectedPerformance }),
      };
    }),
  );
}

const like = (state: EventItemsState, name: string, liked: boolean): EventItemsState => ({
  ...state,
  events: state.events.map((event) => {
    const { eventDetails } = event;
    if (!eventDetails?.persons?.some((person) => person.name === name)) return event;
    const persons = eventDetails.persons.map((person) =>
      person.name === name ? { ...person, liked } : person,
    );
    return { ...event, eventDetails: { ...eventDetails, persons } };
  }),
});

const favour = (state: EventItemsState, { id }: EventItem, favorised: boolean) => {
  const stored = state.events.get(toKey(id));
  return stored
    ? { ...state, events: state.events.set(toKey(id), { ...stored, favorised }) }
    : state;
};
