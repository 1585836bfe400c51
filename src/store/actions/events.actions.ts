/*
 * Defines the actions for loading events, for changing favourites and for tracking what is done
 * with an event. Loads come as request, success and error. Those for a query item or a host repeat
 * its id in the answer, so that a result can be filed correctly even when several loads overlap.
 */
import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';
import { PerformanceRequest } from '../model/event-query';
import { Id } from '../model/key';
import { ListResult } from '../model/list';

/**
 * The three steps of adding or removing a favourite carry the whole event, so a reducer can apply
 * the change at once and take it back on an error without looking the event up. Types that begin
 * with '[Tracking]' stand here too, because their payload is an event.
 */
export const EventsActions = {
  fetch: createAction(
    '[Events] Fetch Single Performance',
    props<{ queryData: PerformanceRequest }>(),
  ),
  fetchSuccess: createAction(
    '[Events] Fetch Single Performance Success',
    props<{ eventItem: EventItem; performanceId?: Id }>(),
  ),
  fetchError: createAction(
    '[Events] Fetch Single Performance Error',
    props<{ eventId?: Id; performanceId?: Id; isUnknown?: boolean }>(),
  ),
  fetchByQueryItemId: createAction('[Events] Fetch By QueryItem Id', props<{ queryItemId: Id }>()),
  fetchByQueryItemIdSuccess: createAction(
    '[Events] Fetch By QueryItem Id Success',
    props<{
      /**
       * Also in the request and the error, which lets a loading mark be cleared for just this
       * query item.
       */
      queryItemId: Id;
      eventsResult: ListResult<EventItem>;
      /**
       * Required, so whoever dispatches has to decide; setEventsFromCalendarList asks for it as
       * well.
       */
      performancesAsEvents: boolean;
      /**
       * Independent of the optional switch below: either can be set without the other.
       */
      resetRelevantPerformances: boolean;
      /**
       * Left out, it is undefined and counts as no reset in a condition.
       */
      resetQueryItemEntitiesList?: boolean;
    }>(),
  ),
  fetchByQueryItemIdError: createAction(
    '[Events] Fetch By QueryItem Id Error',
    props<{ queryItemId: Id }>(),
  ),
  fetchEventsForHost: createAction(
    '[Events] Fetch For Host',
    props<{ hostId: Id; queryItemId: Id }>(),
  ),
  fetchEventsForHostSuccess: createAction(
    '[Events] Fetch For Host Success',
    props<{ eventsResult: ListResult<EventItem>; reset: boolean; hostId: Id; queryItemId: Id }>(),
  ),
  fetchEventsForHostError: createAction(
    '[Events] Fetch For Host Error',
    props<{ hostId: Id; queryItemId: Id }>(),
  ),
  fetchOther: createAction('[Events] Fetch Other'),
  fetchOtherSuccess: createAction(
    '[Events] Fetch Other Success',
    props<{ eventsResult: ListResult<EventItem>; reset: boolean }>(),
  ),
  fetchOtherError: createAction('[Events] Fetch Other Error'),
  clearOther: createAction('[Events] Clear Other'),
  setEventsFromCalendarList: createAction(
    '[Events] Set Events From Calendar List',
    props<{ eventsResult: ListResult<EventItem>; performancesAsEvents: boolean }>(),
  ),
  addFavourite: createAction('[Events] Add Favourite', props<{ eventItem: EventItem }>()),
  addFavouriteSuccess: createAction(
    '[Events] Add Favourite Success',
    props<{ eventItem: EventItem }>(),
  ),
  addFavouriteError: createAction(
    '[Events] Add Favourite Error',
    props<{ eventItem: EventItem }>(),
  ),
  removeFavourite: createAction('[Events] Remove Favourite', props<{ eventItem: EventItem }>()),
  removeFavouriteSuccess: createAction(
    '[Events] Remove Favourite Success',
    props<{ eventItem: EventItem }>(),
  ),
  removeFavouriteError: createAction(
    '[Events] Remove Favourite Error',
    props<{ eventItem: EventItem }>(),
  ),
  show: createAction(
    '[Tracking] Show Event',
    props<{ eventItem: EventItem; performanceId?: Id }>(),
  ),
  openExternalLink: createAction(
    '[Tracking] Open External Link',
    props<{ eventItem: EventItem }>(),
  ),
  openPlaylist: createAction('[Tracking] Open Playlist', props<{ eventItem: EventItem }>()),
  showVideo: createAction('[Tracking] Show Video', props<{ eventItem: EventItem }>()),
};
