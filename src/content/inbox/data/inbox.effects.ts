import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { DateTime } from 'luxon';
import {
  catchError,
  concatMap,
  EMPTY,
  filter,
  forkJoin,
  interval,
  map,
  mergeMap,
  MonoTypeOperatorFunction,
  Observable,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { EventService } from '../../../event/data/event.service';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventItem } from '../../../store/model/event';
import { PerformanceRequest } from '../../../store/model/event-query';
import { Message } from '../../../store/model/message';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { INBOX_GROUPS, InboxGroup } from './inbox-groups';
import { MessageService } from './message.service';

const POLL_INTERVAL = 30_000;
const { messages, recommendations } = INBOX_GROUPS;

/** Keeps both inboxes up to date. Each has effects of its own, which know nothing of the other's. */
@Injectable()
export class InboxEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly messageService = inject(MessageService);
  private readonly eventService = inject(EventService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  readonly fetchMessages$ = this.createFetchEffect(messages);
  readonly refreshMessages$ = this.createRefreshEffect(messages);
  readonly loadMoreMessages$ = this.createLoadMoreEffect(messages);
  readonly countNewMessages$ = this.createCountNewEffect(messages);
  readonly startPollingMessages$ = this.createStartPollingEffect(messages);
  readonly restartPollingMessages$ = this.createRestartPollingEffect(messages);
  readonly openMessage$ = this.createOpenEffect(messages);
  readonly countNewAfterOpenMessage$ = this.createCountNewAfterOpenEffect(messages);
  readonly archiveMessage$ = this.createArchiveEffect(messages);
  readonly archiveSuccessMessage$ = this.createArchiveSuccessEffect(messages);
  readonly fetchEventsMessage$ = this.createFetchEventsEffect(messages);

  readonly fetchRecommendations$ = this.createFetchEffect(recommendations);
  readonly refreshRecommendations$ = this.createRefreshEffect(recommendations);
  readonly loadMoreRecommendations$ = this.createLoadMoreEffect(recommendations);
  readonly countNewRecommendations$ = this.createCountNewEffect(recommendations);
  readonly startPollingRecommendations$ = this.createStartPollingEffect(recommendations);
  readonly restartPollingRecommendations$ = this.createRestartPollingEffect(recommendations);
  readonly openRecommendation$ = this.createOpenEffect(recommendations);
  readonly countNewAfterOpenRecommendation$ = this.createCountNewAfterOpenEffect(recommendations);
  readonly archiveRecommendation$ = this.createArchiveEffect(recommendations);
  readonly archiveSuccessRecommendation$ = this.createArchiveSuccessEffect(recommendations);
  readonly fetchEventsRecommendation$ = this.createFetchEventsEffect(recommendations);

  private createFetchEffect({ actions, types }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.fetch),
        mergeMap(({ fromDate, pageIndex, pageSize }) =>
          this.messageService
            .fetchMessages$(fromDate ? { fromDate, types } : { pageIndex, pageSize, types })
            .pipe(
              map((result) => actions.fetchSuccess({ fromDate, pageIndex, result })),
              catchError(() => of(actions.fetchError())),
              this.untilRestart(actions),
            ),
        ),
      ),
    );
  }

  private createRefreshEffect(group: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(group.actions.refresh),
        concatMap(() => [this.fetchNewer(group), group.actions.countNew()]),
      ),
    );
  }

  private createLoadMoreEffect({ actions, selectors }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.loadMore),
        map(() => {
          const { pageIndex, pageSize } = readNow(this.store, selectors.selectPagination);
          const listed = readNow(this.store, selectors.selectOpen).size;
          // What is archived has left the server's pages, and the others have moved up.
          const hasArchived = listed < readNow(this.store, selectors.selectAll).size;
          const next = hasArchived ? Math.floor(listed / pageSize) : pageIndex + 1;
          return actions.fetch({ pageIndex: next, pageSize });
        }),
      ),
    );
  }

  private createCountNewEffect({ actions, types }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.countNew),
        mergeMap(() =>
          this.messageService.countNewMessages$(types).pipe(
            map((result) => actions.countNewSuccess({ result })),
            catchError(() => of(actions.countNewError())),
            this.untilRestart(actions),
          ),
        ),
      ),
    );
  }

  private createStartPollingEffect(group: InboxGroup) {
    const { actions } = group;
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.startPolling),
        switchMap(() =>
          interval(POLL_INTERVAL).pipe(
            startWith(0),
            concatMap(() => [actions.countNew(), this.fetchNewer(group)]),
            this.saleschannelConfig().production ? this.untilRestart(actions) : take(2),
          ),
        ),
      ),
    );
  }

  private createRestartPollingEffect({ actions }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.restartPolling),
        map(() => actions.startPolling()),
      ),
    );
  }

  private createOpenEffect({ actions, selectors }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.open),
        filter(({ messageId }) => !readNow(this.store, selectors.selectOne(messageId))?.clicked),
        mergeMap(({ messageId, clicked }) =>
          this.update$(messageId, { clicked }, selectors).pipe(
            map((result) => actions.openSuccess({ messageId, result })),
            catchError(() => of(actions.openError({ messageId }))),
            this.untilRestart(actions),
          ),
        ),
      ),
    );
  }

  private createCountNewAfterOpenEffect({ actions }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.openSuccess),
        map(() => actions.countNew()),
      ),
    );
  }

  private createArchiveEffect({ actions, selectors }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.archive),
        mergeMap(({ messageId, archived }) =>
          this.update$(messageId, { archived }, selectors).pipe(
            map((result) => actions.archiveSuccess({ messageId, result })),
            catchError(() => of(actions.archiveError({ messageId }))),
            this.untilRestart(actions),
          ),
        ),
      ),
    );
  }

  private createArchiveSuccessEffect({ actions, selectors }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.archiveSuccess),
        concatMap(() => {
          const { pageSize } = readNow(this.store, selectors.selectPagination);
          const isShort = readNow(this.store, selectors.selectOpen).size < pageSize;
          // Nobody can scroll in a short list, so the rest has to come by itself.
          return isShort && !readNow(this.store, selectors.selectFetchedAll)
            ? [actions.countNew(), actions.loadMore()]
            : [actions.countNew()];
        }),
      ),
    );
  }

  private createFetchEventsEffect({ actions }: InboxGroup) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(actions.fetchEvents),
        mergeMap(({ eventIds }) =>
          forkJoin(eventIds.map((eventId) => this.fetchEvent$(eventId))).pipe(
            map((events) => actions.fetchEventsSuccess({ events: events.flat() })),
          ),
        ),
      ),
    );
  }

  /** A list of the event, or an empty one when it could not be loaded. */
  private fetchEvent$(eventId: number): Observable<EventItem[]> {
    const query = new PerformanceRequest(this.saleschannelConfig().SALESCHANNEL);
    query.setDefaultForSinglePerformance();
    return this.eventService.fetchPerformance$(Object.assign(query, { eventId })).pipe(
      map((event) => [event]),
      catchError(() => of([])),
    );
  }

  /** What has come since the newest message, or the first page while there is none. */
  private fetchNewer({ actions, selectors }: InboxGroup) {
    const newest = readNow(this.store, selectors.selectOpen).first();
    const fromDate = toFollowOnDate(newest?.dateSent);
    const { pageSize } = readNow(this.store, selectors.selectPagination);
    return actions.fetch(fromDate ? { fromDate } : { pageIndex: 0, pageSize });
  }

  private update$(
    messageId: number,
    change: Pick<Message, 'clicked' | 'archived'>,
    { selectOne }: InboxGroup['selectors'],
  ): Observable<Message> {
    return this.messageService.updateMessage$(messageId, change).pipe(
      mergeMap((answer) => {
        // The server may say yes without a word, or tell only a part of the message.
        const held = readNow(this.store, selectOne(messageId));
        const known = answer ?? held;
        return known ? of({ ...held, ...known, ...change }) : EMPTY;
      }),
    );
  }

  /** Answers for the visitor before must not reach the inbox of the next. */
  private untilRestart<T>({ restartPolling }: InboxGroup['actions']): MonoTypeOperatorFunction<T> {
    return takeUntil(this.actions$.pipe(ofType(restartPolling)));
  }
}

function toFollowOnDate(dateSent?: string): string | null {
  const sent = DateTime.fromISO(dateSent ?? '', { zone: 'utc' });
  return sent.plus({ seconds: 1 }).toISO();
}
