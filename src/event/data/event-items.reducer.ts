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
  PerformanceAlertCustomerEntry,
} from '../../store/model/event';
import { toKey } from '../../store/model/key';
import { EMPTY_LIST_PAGE, whileFetching, withFailure, withPage } from '../../store/model/list';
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
    (state, { events }) => mergeList(state, events ?? []),
  ),
  on(
    EventsActions.fetchEventsForHostSuccess,
    EventsActions.fetchByQueryItemIdSuccess,
    EventsActions.setEventsFromCalendarList,
    (state, { eventsResult }) => mergeList(state, eventsResult.items),
  ),
  on(PackageActions.fetchSuccess, (state, { packages }) =>
    mergeList(
      state,
      packages.flatMap(({ events }) => events ?? []),
    ),
  ),
  on(EventsActions.fetchOther, (state) => ({
    ...state,
    otherEvents: whileFetching(state.otherEvents),
  })),
  on(EventsActions.fetchOtherSuccess, (state, { eventsResult, reset }) => ({
    ...mergeList(state, eventsResult.items),
    otherEvents: withPage(state.otherEvents, eventsResult, reset),
  })),
  on(EventsActions.fetchOtherError, (state) => ({
    ...state,
    otherEvents: withFailure(state.otherEvents),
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
    (state, { performanceAlertResponse, reset }) => {
      const wishes = performanceAlertResponse ?? [];
      const events = wishes.map(({ event }) => event);
      return withHearts(mergeList(state, events), wishes, reset);
    },
  ),
);

/** What a record lacks stays as it was: nobody but the event's own page asks for all of it. */
const merge = (state: EventItemsState, received: readonly EventItem[]): EventItemsState => ({
  ...state,
  events: state.events.withMutations((events) =>
    received.forEach((event) => events.update(toKey(event.id), (stored) => layOver(stored, event))),
  ),
});

/** Null for a whole part says that it wasn't asked for; for a single field, that it is empty. */
const layOver = (stored: EventItem | undefined, received: EventItem): EventItem => ({
  ...stored,
  ...received,
  basicEventInfo: received.basicEventInfo ?? stored?.basicEventInfo,
  additionalEventInfo: received.additionalEventInfo ?? stored?.additionalEventInfo,
  eventDetails: received.eventDetails ?? stored?.eventDetails,
});

/**
 * A list brings the evenings that it is about: they join those we know, and take none away. It may
 * have been on its way when a heart was tapped, so a known heart stays, too.
 */
const mergeList = (state: EventItemsState, listed: readonly EventItem[]): EventItemsState => ({
  ...state,
  events: state.events.withMutations((events) =>
    // An event can stand there once for each of its evenings: the first one speaks for it.
    [...listed].reverse().forEach((event) =>
      events.update(toKey(event.id), (stored) => {
        const received = [...(event.relevantPerformances ?? []), event.selectedPerformance];
        return {
          ...layOver(stored, event),
          favorised: stored?.favorised ?? event.favorised,
          relevantPerformances: mergeRelevantPerformances(
            stored?.relevantPerformances ?? [],
            received.filter((performance) => !!performance),
          ),
        };
      }),
    ),
  ),
});

/** The wish list tells of every heart; a part of it of those that it names. */
function withHearts(
  state: EventItemsState,
  wishes: readonly PerformanceAlertCustomerEntry[],
  isWhole: boolean,
): EventItemsState {
  const hearts = new Map(wishes.map(({ event, favourite }) => [toKey(event.id), favourite]));
  return {
    ...state,
    events: state.events.map((event, key) => {
      const favorised = hearts.get(key) ?? (isWhole ? false : event.favorised);
      return favorised === !!event.favorised ? event : { ...event, favorised };
    }),
  };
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
