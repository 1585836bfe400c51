import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  catchError,
  debounceTime,
  EMPTY,
  filter,
  map,
  mergeMap,
  of,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id } from '../../store/model/key';
import { isSameQuota } from '../../store/model/quota';
import { isSameReservation } from '../../store/model/reservation';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { AfterReserving } from './after-reserving';
import { FollowUpRequests } from './follow-up-requests';
import { hasLeft$ } from './has-left';
import { ReservationProvider } from './reservation.provider';

const {
  addItem,
  updateItem,
  removeItem,
  removeAllSeats,
  simulatePrice,
  simulatePriceSuccess,
  reserve,
  reserveSuccess,
  fetch,
  fetchThrottled,
  fetchSuccess,
  fetchError,
  fetchCancel,
  handleError,
  reset,
} = PerformanceReservationActions;

/** A burst of taps ends in one request, this long after the last of them. */
const QUIET_PERIOD = 1000;

/** Keeps the server's idea of the chosen seats the same as the visitor's. */
@Injectable()
export class PerformanceReservationEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly reservationProvider = inject(ReservationProvider);
  private readonly followUpRequests = inject(FollowUpRequests);
  private readonly afterReserving = inject(AfterReserving);
  private readonly loadingProvider = inject(LoadingProvider);

  readonly simulatePrice$ = createEffect(() =>
    this.actions$.pipe(
      ofType(simulatePrice),
      debounceTime(QUIET_PERIOD),
      switchMap(({ performanceId, checkForAlternatives, isFallback }) => {
        const entry = this.waitingEntryOf(performanceId);
        if (!entry) return EMPTY;
        return this.reservationProvider.calculateSimulatedPrice$(entry).pipe(
          map((performanceReservation) =>
            simulatePriceSuccess({
              performanceId,
              performanceReservation,
              checkForAlternatives,
              isFallback,
            }),
          ),
          catchError((error: HttpErrorResponse) => [
            handleError({ error, performanceReservation: entry }),
            fetchError({ performanceId, error }),
          ]),
          takeUntil(hasLeft$(this.actions$, performanceId)),
        );
      }),
    ),
  );

  readonly simulatePriceSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(simulatePriceSuccess),
      filter(({ performanceId, performanceReservation }) =>
        isSameReservation(this.entryOf(performanceId), performanceReservation),
      ),
      mergeMap((answer) =>
        this.followUpRequests.checkForAlternatives({ ...answer, request: 'simulate' }),
      ),
    ),
  );

  readonly reserve$ = createEffect(() =>
    this.actions$.pipe(
      ofType(reserve),
      debounceTime(QUIET_PERIOD),
      switchMap((request) => {
        const { performanceId, checkForAlternatives, isFallback, isBookable } = request;
        const entry = this.waitingEntryOf(performanceId);
        if (!entry) {
          void this.loadingProvider.dismiss();
          return EMPTY;
        }
        return this.reservationProvider.reserve$(entry).pipe(
          map((performanceReservation) =>
            reserveSuccess({
              performanceId,
              performanceReservation,
              checkForAlternatives,
              isFallback,
              isBookable,
              redirectUrl: request.redirectUrl,
              navigationOptions: request.navigationOptions,
            }),
          ),
          catchError((error: HttpErrorResponse) => [
            handleError({ error, performanceReservation: entry }),
            fetchError({ performanceId, error }),
          ]),
          takeUntil(
            hasLeft$(this.actions$, performanceId).pipe(
              tap(() => void this.loadingProvider.dismiss()),
            ),
          ),
        );
      }),
    ),
  );

  readonly reserveSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(reserveSuccess),
      mergeMap((answer): Action[] => {
        if (isSameReservation(this.entryOf(answer.performanceId), answer.performanceReservation))
          return this.afterReserving.followUp(answer);
        void this.loadingProvider.dismiss();
        return [];
      }),
    ),
  );

  readonly addItem$ = createEffect(() =>
    this.actions$.pipe(
      ofType(addItem, removeAllSeats),
      mergeMap(({ performanceId }) => this.simulate(performanceId)),
    ),
  );

  readonly updateItem$ = createEffect(() =>
    this.actions$.pipe(
      ofType(updateItem),
      mergeMap(({ performanceId, reserve: isHeld, isBookable }) =>
        isHeld ? this.reserve(performanceId, false, isBookable) : this.simulate(performanceId),
      ),
    ),
  );

  readonly removeItem$ = createEffect(() =>
    this.actions$.pipe(
      ofType(removeItem),
      mergeMap(({ performanceId, reserve: isHeld, isBookable }) => {
        if (!this.entryOf(performanceId)?.selected) return [fetch({ performanceId })];
        return isHeld
          ? this.reserve(performanceId, true, isBookable)
          : this.simulate(performanceId);
      }),
    ),
  );

  readonly fetchReservationThrottled$ = createEffect(() =>
    this.actions$.pipe(
      ofType(fetchThrottled),
      filter(({ performanceId, quotaId, forceRefresh }) => {
        const { isFetching, isReservationLoaded, selectSelectedQuotaId } =
          PerformanceReservationSelectors;
        const isBusy = readNow(this.store, isFetching);
        const isLoaded = readNow(this.store, isReservationLoaded(performanceId));
        const loadedQuota = readNow(this.store, selectSelectedQuotaId(performanceId));
        return !isSameQuota(quotaId, loadedQuota) || (!isBusy && (!isLoaded || !!forceRefresh));
      }),
      map(({ performanceId, bestSeat, quotaId }) => fetch({ performanceId, bestSeat, quotaId })),
    ),
  );

  readonly fetchReservation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(fetch),
      switchMap(({ performanceId, bestSeat, quotaId }) =>
        this.reservationProvider.fetchReservation$({ performanceId, bestSeat, quotaId }).pipe(
          map((performanceReservation) =>
            fetchSuccess({ performanceId, performanceReservation, checkForAlternatives: true }),
          ),
          catchError((error: HttpErrorResponse) => of(fetchError({ performanceId, error }))),
          takeUntil(this.actions$.pipe(ofType(fetchCancel))),
        ),
      ),
    ),
  );

  readonly fetchSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(fetchSuccess),
      mergeMap((answer) => this.followUpRequests.checkForAlternatives(answer)),
    ),
  );

  readonly resetReservation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.finished),
      mergeMap(({ paymentInfo: { eventInfo, reservation }, keepsCheckout }) => {
        const performanceId = eventInfo?.selectedPerformance?.id;
        // A package names its first evening, where the checkout may have seats of its own. Without an
        // evening all would go.
        const isSingle = performanceId !== undefined && !reservation.packageId;
        return keepsCheckout && !isSingle ? [] : [reset({ performanceId })];
      }),
    ),
  );

  private simulate(performanceId: Id): Action[] {
    const selected = this.entryOf(performanceId)?.selected;
    if (!selected) return [];
    return [
      simulatePrice({
        performanceId,
        performanceReservation: selected,
        checkForAlternatives: true,
        uuid: crypto.randomUUID(),
      }),
    ];
  }

  private reserve(performanceId: Id, checkForAlternatives: boolean, isBookable: boolean): Action[] {
    const selected = this.entryOf(performanceId)?.selected;
    if (!selected) return [];
    return [
      reserve({
        performanceId,
        performanceReservation: selected,
        checkForAlternatives,
        uuid: crypto.randomUUID(),
        isBookable,
        redirectUrl: null,
      }),
    ];
  }

  /** None when the visitor has left in the meantime, also if they are back: what was fetched has no number. */
  private waitingEntryOf(performanceId: Id) {
    const entry = this.entryOf(performanceId);
    return entry?.selected && entry.uuid ? entry : undefined;
  }

  private entryOf(performanceId: Id) {
    const select = PerformanceReservationSelectors.selectReservationByPerformanceId(performanceId);
    return readNow(this.store, select);
  }
}
