/*
 * Builds the same set of actions for each inbox, from loading and counting to opening and
 * archiving. The source goes into each type string and so keeps the sets apart. Requests about one
 * message pass its id on to success and error, and fetchSuccess repeats `fromDate` and
 * `pageIndex`, which tells newer messages from a further page.
 */
import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';
import { ListResult } from '../model/list';
import { Message } from '../model/message';

/** Messages and recommendations are one inbox each, with the same life. */
export const createInboxActions = <Source extends string>(source: Source) => ({
  /** With `fromDate` only what was sent after it, else a page. */
  fetch: createAction(
    `[${source}] Fetch`,
    props<{ fromDate?: string; pageIndex?: number; pageSize?: number }>(),
  ),
  fetchSuccess: createAction(
    `[${source}] Fetch Success`,
    props<{ fromDate?: string; pageIndex?: number; result: ListResult<Message> }>(),
  ),
  fetchError: createAction(`[${source}] Fetch Error`),
  countNew: createAction(`[${source}] Count New`),
  countNewSuccess: createAction(
    `[${source}] Count New Success`,
    props<{ result: { resultsCount: number } }>(),
  ),
  countNewError: createAction(`[${source}] Count New Error`),
  startPolling: createAction(`[${source}] Start Polling`),
  restartPolling: createAction(`[${source}] Restart Polling`),
  open: createAction(`[${source}] Open`, props<{ messageId: number; clicked: boolean }>()),
  openSuccess: createAction(
    `[${source}] Open Success`,
    props<{ messageId: number; result: Message }>(),
  ),
  openError: createAction(`[${source}] Open Error`, props<{ messageId: number }>()),
  archive: createAction(`[${source}] Archive`, props<{ messageId: number; archived: boolean }>()),
  archiveSuccess: createAction(
    `[${source}] Archive Success`,
    props<{ messageId: number; result: Message }>(),
  ),
  archiveError: createAction(`[${source}] Archive Error`, props<{ messageId: number }>()),
  fetchEvents: createAction(`[${source}] Fetch Events`, props<{ eventIds: number[] }>()),
  fetchEventsSuccess: createAction(
    `[${source}] Fetch Events Success`,
    props<{ events: EventItem[] }>(),
  ),
  refresh: createAction(`[${source}] Refresh`),
  loadMore: createAction(`[${source}] Load More`),
});

/**
 * The generic parameter keeps 'Messages' as a literal type, so fetch has the type '[Messages]
 * Fetch' for the compiler too. A second call with the same source would create actions that
 * reducers can't tell from these.
 */
export const MessagesActions = createInboxActions('Messages');
/**
 * Has the payloads of MessagesActions, results typed as Message included; only the type string
 * differs.
 */
export const RecommendationsActions = createInboxActions('Recommendations');
