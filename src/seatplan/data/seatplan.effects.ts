/*
 * Runs a seat plan from opening to closing as a chain of actions. A start looks for the
 * performance in the stored event; if it is missing, the event is fetched once and the start
 * repeated, and a second miss cancels. The plan is then loaded together with the visitor's
 * reservation and split into actions for reservation, prices and seats. A quota check interrupts
 * that loading, and the same query is sent again when the check ends without a change of quota.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import {
  asapScheduler,
  catchError,
  EMPTY,
  filter,
  forkJoin,
  map,
  mergeMap,
  Observable,
  observeOn,
  of,
  switchMap,
  take,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import { EventService } from '../../event/data/event.service';
import { ReservationProvider } from '../../reservation/data/reservation.provider';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { Id, isSameId } from '../../store/model/key';
import { isSameQuota } from '../../store/model/quota';
import { PerformanceReservation } from '../../store/model/reservation';
import { Seatplan, SeatplanQuery, SeatplanStart } from '../../store/model/seatplan';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { readNow } from '../../store/state/access';
import { openSeatplan } from './open-seatplan';
import { SeatplanProvider } from './seatplan.provider';
import { WhileSeatplanIsOpen } from './while-open';

/** Opens a seat plan: the event first, then a quota where there are some, then the plan itself. */
@Injectable()
export class SeatplanEffects extends WhileSeatplanIsOpen {
  private readonly seatplanProvider = inject(SeatplanProvider);
  private readonly reservationProvider = inject(ReservationProvider);
  private readonly eventService = inject(EventService);

  /**
   * The state is reset first and the effects are switched off last, so that the actions in between
   * still go out while the seat plan counts as open.
   */
  readonly closeSeatplanPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.closeSeatplanPage),
      mergeMap(() => [
        SeatplanActions.reset(),
        PerformanceReservationActions.fetchCancel(),
        SeatplanActions.removeAllClickListener(),
        SeatplanActions.disableErrorReporting(),
        SeatplanActions.disableEffects(),
      ]),
    ),
  );

  /**
   * A start for the plan that is shown or on its way is dropped here, so repeated starts cost no
   * second request.
   */
  readonly initialize$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.initialize),
      filter((start) => this.isAnotherPlan(start)),
      mergeMap(({ eventId, performanceId, quotaId, packageId, packageItemId, refetch }) => {
        // The refetch flag is left out on purpose: it belongs to this attempt and is added again
        // below just for the repeated one.
        const start = { eventId, performanceId, quotaId, packageId, packageItemId };
        const event = readNow(this.store, EventItemsSelectors.selectEventItem(eventId));
        // An event that is not in the store gives undefined, which counts as not known. This also
        // proves that the event exists where it is passed on with an exclamation mark.
        const isKnown = event?.relevantPerformances?.some(({ id }) => isSameId(id, performanceId));
        if (isKnown) return openSeatplan(start, event!);
        // The flag marks the second attempt. Without this stop, an event that lacks the
        // performance would be fetched and searched in an endless loop. A missing id can't be
        // asked for, so that ends here as well.
        if (refetch || !eventId || !performanceId) return [SeatplanActions.cancelSeatplan()];
        return [
          SeatplanActions.refetchPerformance({
            queryData: this.eventService.getPerformanceQueryData({ eventId, performanceId }),
            initPayload: { ...start, refetch: true },
          }),
        ];
      }),
    ),
  );
  readonly refetchPerformance$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.refetchPerformance),
      switchMap(({ queryData, initPayload }) => {
        // A newer refetch replaces one still running. The error is caught on the inner stream, so
        // the effect goes on listening after a failure.
        const { eventId, performanceId } = initPayload;
        return this.eventService.fetchPerformance$(queryData).pipe(
          map((eventItem) =>
            SeatplanActions.refetchPerformanceSuccess({ eventItem, performanceId, initPayload }),
          ),
          catchError(() => of(SeatplanActions.refetchPerformanceError({ eventId, performanceId }))),
        );
      }),
    ),
  );

  /**
   * Usually one of two starts: when the view's own has already set the plan to fetching,
   * isAnotherPlan drops the one sent here.
   */
  readonly refetchPerformanceSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.refetchPerformanceSuccess),
      // The view hears of the new event, too, and asks for the plan first.
      observeOn(asapScheduler),
      map(({ initPayload }) => SeatplanActions.initialize(initPayload)),
    ),
  );

  /**
   * An event that can't be fetched ends like one that lacks the performance: the plan is
   * cancelled.
   */
  readonly refetchPerformanceError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.refetchPerformanceError),
      map(() => SeatplanActions.cancelSeatplan()),
    ),
  );

  /**
   * A newer fetch replaces the running one. When a quota check begins, takeUntil cancels the
   * requests without a success or error action, so the state stays on fetching. That is what
   * fetchAgain$ looks for when it decides whether a plan is due.
   */
  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.fetch),
      switchMap(({ queryData }) =>
        this.loadPlan$(queryData).pipe(
          takeUntil(this.actions$.pipe(ofType(QuotaActions.checkEligibility))),
        ),
      ),
    ),
  );

  /** A check of the quota drops the plan on its way. When it ends with the same quota, the plan is due. */
  readonly fetchAgain$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.checkEligibility),
      filter(() => readNow(this.store, SeatplanSelectors.isFetching)),
      withLatestFrom(this.actions$.pipe(ofType(SeatplanActions.fetch))),
      switchMap(([, { queryData }]) =>
        this.actions$.pipe(
          ofType(
            QuotaActions.checkEligibilitySuccess,
            QuotaActions.checkEligibilityError,
            QuotaActions.checkEligibilityErrorNotLoggedIn,
            QuotaActions.checkEligibilityErrorMissingSubscription,
            QuotaActions.checkEligibilityErrorMissingRequiredSubscription,
          ),
          take(1),
          filter((end) => !('quotaId' in end) || isSameQuota(end.quotaId, queryData.quotaId)),
          map(() => SeatplanActions.fetch({ queryData })),
        ),
      ),
    ),
  );

  /**
   * Nothing is dispatched and a failure is swallowed: the plan can still be loaded in the usual
   * way without this head start.
   */
  readonly preloadSeatplan$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SeatplanActions.preloadSeatplan),
        switchMap(({ performanceId, seatplanType }) =>
          this.seatplanProvider
            .preloadSeatplan$(performanceId, seatplanType)
            .pipe(catchError(() => EMPTY)),
        ),
      ),
    { dispatch: false },
  );

  /** Neither shown nor on its way. */
  private isAnotherPlan({ performanceId, quotaId }: SeatplanStart): boolean {
    // A plan that is being fetched counts like one that is shown, as its ids are in the state from
    // the fetch action on.
    const isThere =
      readNow(this.store, SeatplanSelectors.selectInitialized) ||
      readNow(this.store, SeatplanSelectors.isFetching);
    // With performance 9 and quota 31 in the state, a start for 9 and 31 is dropped, while one for
    // 9 and 32 goes through.
    return (
      !isThere ||
      !isSameId(readNow(this.store, SeatplanSelectors.selectPerformanceId), performanceId) ||
      !isSameQuota(readNow(this.store, SeatplanSelectors.selectQuotaId), quotaId)
    );
  }

  /** The plan comes together with what the visitor holds; a package knows that itself. */
  private loadPlan$(query: SeatplanQuery): Observable<Action> {
    const { performanceId = '', quotaId, packageId } = query;
    const start = Date.now();
    // forkJoin waits for both answers and fails as soon as one does, which also cancels the other.
    // The placeholder for a package must emit a value, or the plan would never come out.
    return forkJoin({
      seatplan: this.seatplanProvider.getSeatplanRequest$(query),
      reservation: packageId
        ? of(undefined)
        : this.reservationProvider.fetchReservation$({ performanceId, bestSeat: false, quotaId }),
    }).pipe(
      mergeMap(({ seatplan, reservation }) =>
        toLoaded(query, seatplan, reservation, Date.now() - start),
      ),
      catchError((error: HttpErrorResponse) => of(toFailed(query, Date.now() - start, error))),
    );
  }
}

/**
 * Serves two cases: a failed request, which brings its error, and a plan without prices, which has
 * none.
 */
const toFailed = (
  { eventId = '', performanceId = '', packageId }: SeatplanQuery,
  timing: number,
  error?: HttpErrorResponse,
): Action => SeatplanActions.fetchError({ eventId, performanceId, packageId, timing, error });

function toLoaded(
  query: SeatplanQuery,
  seatplan: Seatplan,
  reservation: PerformanceReservation | undefined,
  timing: number,
): Action[] {
  const { eventId = '', performanceId = '' } = query;
  const { ticketpriceGroups = [] } = seatplan;
  // A plan without price groups can't be sold from, so it is reported as failed although the
  // server answered.
  if (!ticketpriceGroups.length) return [toFailed(query, timing)];
  // The plan comes last: when it counts as loaded, the held seats and the prices are in the store
  // already.
  return [
    ...(reservation ? toReserved(performanceId, reservation) : []),
    PricesActions.fetchSuccess({ performanceId, ticketpriceGroups }),
    SeatplanActions.fetchSuccess({ eventId, performanceId, seatplan, timing }),
  ];
}

/**
 * Used for single performances alone, since a package brings no reservation here. The reservation
 * goes first, because the question about the number of tickets refers to it.
 */
const toReserved = (
  performanceId: Id,
  performanceReservation: PerformanceReservation,
): Action[] => [
  PerformanceReservationActions.fetchSuccess({
    performanceId,
    performanceReservation,
    checkForAlternatives: true,
  }),
  // The block is found for a number of people, so that must be known before the first tap.
  ...(performanceReservation.selected?.seatGapConfiguration?.userDecidesTicketAmount
    ? [PerformanceReservationActions.askUserForTicketAmount({ performanceId })]
    : []),
  SeatplanActions.enableErrorReporting(),
];
