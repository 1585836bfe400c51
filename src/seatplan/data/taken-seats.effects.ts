/*
 * Answers a reservation error that says a seat is already taken. While error reporting is on, such
 * an error reloads the seats for the sectors the visitor has chosen from, and the seats that
 * changed are redrawn at once. The store and the cart follow through the actions that the effect
 * emits: first the new seats, then the removals. A loading overlay is presented with the request
 * and dismissed when the refresh ends.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import {
  catchError,
  defer,
  exhaustMap,
  filter,
  finalize,
  mergeMap,
  Observable,
  of,
  takeUntil,
} from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { CartActions } from '../../store/actions/cart.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { Id, toKey } from '../../store/model/key';
import { SeatStatus } from '../../store/model/seat.enums';
import { Seat, Seatplan } from '../../store/model/seatplan';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { readNow } from '../../store/state/access';
import { toSeatTap } from '../drawing/seat-tap';
import { SvgHelperService } from '../drawing/svg-helper.service';
import { isSeatTaken } from './is-seat-taken';
import { SeatplanProvider } from './seatplan.provider';
import { WhileSeatplanIsOpen } from './while-open';

/** Somebody else was faster: shows which seats are gone, and takes them out of the cart. */
@Injectable()
export class TakenSeatsEffects extends WhileSeatplanIsOpen {
  private readonly seatplanProvider = inject(SeatplanProvider);
  private readonly svgHelper = inject(SvgHelperService);
  private readonly loadingProvider = inject(LoadingProvider);

  /**
   * Both exhaustMaps ignore what arrives while they are busy: a second enableErrorReporting adds
   * no second listener, and an error during a refresh starts no other refresh. takeUntil stands
   * last, so disableErrorReporting also cancels a refresh that is still running.
   */
  readonly refreshSeats$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.enableErrorReporting),
      exhaustMap(() =>
        this.actions$.pipe(
          ofType(PerformanceReservationActions.fetchError),
          filter(({ error }) => isSeatTaken(error)),
          exhaustMap(({ performanceId }) => this.refresh$(performanceId)),
          takeUntil(this.actions$.pipe(ofType(SeatplanActions.disableErrorReporting))),
        ),
      ),
    ),
  );

  /**
   * The finalize lies outside the defer, so the overlay is dismissed after success, after failure
   * and when the refresh is cancelled.
   */
  private refresh$(performanceId: Id): Observable<Action> {
    return defer(() => {
      const start = Date.now();
      void this.loadingProvider.present({
        message: 'seatplan.error.loading',
        cssClass: 'refresh-seatplan-loading',
        backdropDismiss: true,
      });
      const selectQuotaId = QuotaSelectors.selectSelectedQuotaId(performanceId);
      const query = { performanceId, quotaId: readNow(this.store, selectQuotaId) };
      const seats = this.selectionOf(performanceId)?.seatReservations.toArray() ?? [];
      // Seats without a sector drop out, because flatMap unfolds an empty array to nothing: the
      // sector ids 3, 3 and undefined leave just 3.
      const sectorIds = new Set(seats.flatMap(({ sectorId }) => sectorId ?? []));
      return this.seatplanProvider.refreshSeats$(query, [...sectorIds]).pipe(
        mergeMap((seatplan) => this.takeOver(performanceId, seatplan)),
        catchError((error: HttpErrorResponse) => {
          // The failure is caught inside the inner stream and becomes an action, so refreshSeats$
          // goes on listening for the next error. Whatever takeOver throws ends here as well.
          const eventId = readNow(this.store, SeatplanSelectors.selectEventId) ?? '';
          const timing = Date.now() - start;
          return of(SeatplanActions.fetchError({ eventId, performanceId, timing, error }));
        }),
      );
    }).pipe(finalize(() => void this.loadingProvider.dismiss()));
  }

  private takeOver(performanceId: Id, seatplan: Seatplan): Action[] {
    const changed = this.seatplanProvider.getChangedSeats(seatplan.seats ?? []);
    if (!changed.length) return [];
    this.svgHelper.redrawSeatsAfterReservationError(seatplan, changed, (seat, event) =>
      this.store.dispatch(toSeatTap({ performanceId }, seat, event)),
    );
    // Another level of the house and back: the plan is drawn from what the store holds.
    return [
      SeatplanActions.updateSeats({ seats: changed }),
      ...this.giveUp(performanceId, changed),
    ];
  }

  private giveUp(performanceId: Id, changed: Seat[]): Action[] {
    // Seats that changed to another status are still redrawn and updated, but cost the visitor
    // nothing.
    const gone = changed.filter(isGone);
    // Read anew after the request, so seats chosen or dropped in the meantime are taken into
    // account.
    const selected = this.selectionOf(performanceId);
    if (!selected?.seatGapConfiguration)
      return gone.map(({ id: seatId }) =>
        CartActions.remove({ performanceId, seatId, reserve: false, isBookable: false }),
      );
    // A block with a hole is no block: the next tap finds another one for the same party, among the
    // seats that are left.
    const goneIds = gone.map(({ id }) => toKey(id));
    // With seats 11, 12 and 13 chosen and 12 gone, all three are given up. If only seat 40 is
    // gone, the party keeps its seats and no action follows.
    const party = selected.seatReservations.toArray();
    return party.some(({ externalId }) => goneIds.includes(externalId))
      ? [PerformanceReservationActions.removeAllSeats({ performanceId, party })]
      : [];
  }

  private selectionOf(performanceId: Id) {
    return readNow(this.store, PerformanceReservationSelectors.selectSelected(performanceId));
  }
}

const isGone = ({ status }: Seat): boolean =>
  status === SeatStatus.OCCUPIED || status === SeatStatus.BLOCKED;
