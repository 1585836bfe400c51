/*
 * Runs the steps before a reservation when continueWithReservationHooks arrives, then reserves the
 * selection they hand back. The current selection is read from the store once, passed to
 * ReservationHooks.run and, if it gets through, turned into two actions by toReservation. A
 * missing selection, a refusal and a failure all come out as undefined: the loading overlay is
 * dismissed and nothing is dispatched.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { catchError, exhaustMap, from, mergeMap, of } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { EventItem } from '../../store/model/event';
import { toKey } from '../../store/model/key';
import { ReservationAlternative } from '../../store/model/reservation';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ReservationHooks } from './reservation-hooks';

@Injectable()
export class ReservationHooksEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly reservationHooks = inject(ReservationHooks);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorHandler = inject(ErrorHandler);

  /** A second tap while a sheet is open changes nothing. */
  readonly continueWithReservation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PerformanceReservationActions.continueWithReservationHooks),
      exhaustMap(({ performanceId, eventItem }) => {
        const select = PerformanceReservationSelectors.selectSelected(performanceId);
        const selected = readNow(this.store, select);
        const ready$ = selected
          ? from(this.reservationHooks.run(selected, eventItem))
          : of(undefined);
        return ready$.pipe(
          catchError((error) => {
            // Caught inside the inner stream: the error is reported and then treated like an ended
            // selection, and the effect goes on listening. Caught on the outer stream instead, the
            // first failure would end it.
            this.errorHandler.handleError(error);
            return of(undefined);
          }),
          mergeMap((alternative): Action[] => {
            if (alternative) {
              // The steps dismiss the overlay before they open a sheet, so it is presented again
              // before the reservation starts.
              void this.loadingProvider.present();
              return toReservation(alternative, eventItem);
            }
            void this.loadingProvider.dismiss();
            return [];
          }),
        );
      }),
    ),
  );
}

/**
 * Event 7 and performance 9 give the redirectUrl payment, checkout, 7, '9'. The tickets are
 * announced before reserve goes out, and each call makes a new uuid.
 */
function toReservation(alternative: ReservationAlternative, eventItem: EventItem): Action[] {
  const performanceId = toKey(alternative.performanceId ?? '');
  return [
    SeatplanActions.selectedTickets({
      eventItems: [eventItem],
      performanceId,
      ticketCount: alternative.seatReservations.size,
    }),
    PerformanceReservationActions.reserve({
      performanceId,
      performanceReservation: alternative,
      checkForAlternatives: false,
      uuid: crypto.randomUUID(),
      isBookable: true,
      redirectUrl: ['payment', 'checkout', eventItem.id, performanceId],
    }),
  ];
}
