import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { delay, filter, firstValueFrom, Subject, takeUntil } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { EventService } from '../../event/data/event.service';
import { CreditsActions } from '../../store/actions/credits.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { ErrorContext } from '../../store/model/api-error';
import { Id, isSameId, toKey } from '../../store/model/key';
import {
  isSameReservation,
  PerformanceReservation,
  ReservationAlternative,
} from '../../store/model/reservation';
import { ReservationError } from '../../store/model/seat.enums';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

const { CONNECTIONPROBLEM } = ReservationError;
const { isFetching, selectReservationByPerformanceId, selectSelected, selectSelectedQuotaId } =
  PerformanceReservationSelectors;
const {
  fetch,
  fetchCancel,
  fetchError,
  fetchSuccess,
  handleError,
  reserve,
  reserveSuccess,
  reset,
  simulatePriceSuccess,
} = PerformanceReservationActions;

/** Asks for everything that the cart shows, and keeps it the same as what the server holds. */
@Injectable()
export class CartLoader {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly eventService = inject(EventService);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly actions$ = inject(Actions);
  private readonly location = inject(Location);
  private readonly left$ = new Subject<void>();
  private performanceId = '';
  private quotaId?: Id;

  constructor() {
    const answers$ = this.actions$.pipe(takeUntilDestroyed());
    // What the server refused was said already. It still holds what it held before.
    answers$
      .pipe(
        ofType(handleError),
        filter(({ performanceReservation }) => this.isOpen(performanceReservation)),
        // Its failure ends first.
        delay(0),
      )
      .subscribe(() => this.loadReservation(this.performanceId));
    // The seat plan of this booking has gone, and took the reservation from the store.
    answers$
      .pipe(
        ofType(reset),
        filter(({ performanceId }) => isSameId(performanceId, this.performanceId)),
      )
      .subscribe(() => this.loadReservation(this.performanceId));
    // A block of seats that was found anew has only been priced.
    answers$
      .pipe(
        ofType(simulatePriceSuccess),
        filter(({ performanceReservation }) => this.isOpen(performanceReservation)),
        // An offer that came with the price takes its place first.
        delay(0),
      )
      .subscribe(({ performanceReservation }) => {
        const entry = readNow(this.store, selectReservationByPerformanceId(this.performanceId));
        // A late answer is about other seats.
        if (entry?.selected && isSameReservation(entry, performanceReservation))
          this.reserve(entry.selected);
      });
  }

  load(eventId: number, performanceId: string): void {
    this.performanceId = performanceId;
    this.loadReservation(performanceId);
    this.store.dispatch(CreditsActions.fetch());
    this.store.dispatch(PermissionsActions.fetch());
    if (!readNow(this.store, PricesSelectors.isLoaded(performanceId)))
      this.store.dispatch(PricesActions.fetch({ performanceId, quotaId: this.quotaId }));
    if (!readNow(this.store, PerformanceSelectors.isLoaded(eventId, performanceId))) {
      const queryData = this.eventService.getPerformanceQueryData({ eventId, performanceId });
      this.store.dispatch(EventsActions.fetch({ queryData }));
    }
  }

  /** A cart below another page asks for nothing. */
  leave(): void {
    if (this.location.path().startsWith('/payment')) this.keepLastChange();
    this.performanceId = '';
    this.left$.next();
  }

  /** Asks anew. True when the server holds the tickets at the price that is on the screen. */
  async isPriceHeld({ selected }: PerformanceReservation): Promise<boolean> {
    const answer = firstValueFrom(
      this.actions$.pipe(ofType(fetchSuccess, fetchError, fetchCancel), takeUntil(this.left$)),
      { defaultValue: undefined },
    );
    this.loadReservation(this.performanceId);
    const outcome = await answer;
    if (outcome?.type === fetchError.type)
      void this.errorProvider.presentErrorAlert(CONNECTIONPROBLEM, ErrorContext.GENERIC);
    return (
      outcome?.type === fetchSuccess.type &&
      outcome.performanceReservation.selected?.executedPriceBrutto === selected?.executedPriceBrutto
    );
  }

  /** The seats that the server holds. Those of a quota are found under its id only. */
  loadReservation(performanceId: string): void {
    this.quotaId = readNow(this.store, selectSelectedQuotaId(performanceId)) ?? this.quotaId;
    this.store.dispatch(fetch({ performanceId, quotaId: this.quotaId }));
  }

  reserve(performanceReservation: ReservationAlternative): void {
    this.store.dispatch(
      reserve({
        performanceId: toKey(performanceReservation.performanceId ?? this.performanceId),
        performanceReservation,
        checkForAlternatives: false,
        uuid: crypto.randomUUID(),
        isBookable: false,
        redirectUrl: null,
      }),
    );
  }

  /**
   * The browser's "back" to the checkout closes the seat plan, too, which drops what waits to be sent.
   * And a block of seats that was found anew is not held before its price is known.
   */
  private keepLastChange(): void {
    const selected = readNow(this.store, selectSelected(this.performanceId));
    if (!selected || !readNow(this.store, isFetching)) return;
    this.actions$
      .pipe(
        ofType(reset, simulatePriceSuccess),
        filter(({ performanceId }) => isSameId(performanceId, selected.performanceId)),
        takeUntil(this.actions$.pipe(ofType(fetchSuccess, fetchError, reserveSuccess))),
      )
      .subscribe(() => this.reserve(selected));
  }

  private isOpen(reservation: PerformanceReservation | undefined): boolean {
    return isSameId(reservation?.selected?.performanceId, this.performanceId);
  }
}
