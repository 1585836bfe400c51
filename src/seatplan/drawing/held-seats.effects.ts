/*
 * Puts the visitor's held seats back on a plan once its SVG is set up. The effects form a chain of
 * actions: setup success leads to a general restore, which splits into a package branch and a
 * single-performance branch. Both branches first load the sectors they need, then turn each seat
 * into store actions that mark it, add it or remove it from the cart. Looking seats up depends on
 * that loading, so the order must stay.
 */
import { inject, Injectable } from '@angular/core';
import { createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { filter, from, map, mergeMap, Observable, of, switchMap, take } from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { CartActions } from '../../store/actions/cart.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { SeatplanType } from '../../store/model/event.enums';
import { Id, isSameId, toKey } from '../../store/model/key';
import { SeatWithPrice } from '../../store/model/package';
import { isSameQuota } from '../../store/model/quota';
import { SeatReservation } from '../../store/model/reservation';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { readNow } from '../../store/state/access';
import { SeatplanProvider } from '../data/seatplan.provider';
import { WhileSeatplanIsOpen } from '../data/while-open';
import { PlanQuery } from './sector.service';

type SeatOfPackage = SeatWithPrice['seat'];

/** Marks the seats that the visitor holds on a picture that was just drawn. */
@Injectable()
export class HeldSeatsEffects extends WhileSeatplanIsOpen {
  private readonly seatplanProvider = inject(SeatplanProvider);

  /**
   * A package restores at once, while a single performance waits for its reservation and restores
   * nothing if that belongs to another quota. A newer setup cancels a wait that is still running.
   */
  readonly setupSVGSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.setupSVGSuccess),
      switchMap(({ eventId, performanceId, packageId, packageItemId, levelId }) => {
        const restore = SeatplanActions.restoreReservation({
          eventId,
          performanceId,
          packageId,
          packageItemId,
          levelId,
        });
        return packageId
          ? of(restore)
          : this.hasSeatsOfQuota$(performanceId).pipe(map(() => restore));
      }),
    ),
  );

  /**
   * Both package ids are needed for the package branch; with just one of them the seats are
   * restored as those of a single performance.
   */
  readonly restoreReservation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.restoreReservation),
      map(({ eventId, performanceId, packageId, packageItemId, levelId }) =>
        packageId && packageItemId
          ? SeatplanActions.restoreReservationPackage({ performanceId, packageId, packageItemId })
          : SeatplanActions.restoreReservationPerformance({ eventId, performanceId, levelId }),
      ),
    ),
  );

  readonly restoreReservationPerformance$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.restoreReservationPerformance),
      switchMap(({ performanceId, levelId }) => {
        const { selectSeatReservations } = PerformanceReservationSelectors;
        // Without a reservation the list is empty: no sector is asked for and no action follows.
        const seats = readNow(this.store, selectSeatReservations(performanceId))?.toArray() ?? [];
        const sectorIds = seats.map(({ sectorId }) => sectorId);
        // Sectors come before seats, because restoreSeat and giveUp judge a seat by what the
        // provider and the store hold at that moment.
        return this.loadSectors$({ performanceId }, sectorIds).pipe(
          mergeMap(() =>
            seats.flatMap((seat) => this.restoreSeat(seat, { performanceId }, levelId)),
          ),
        );
      }),
    ),
  );

  /** What was picked here counts; before the first tap, what the platform holds for the evening. */
  readonly restoreReservationPackage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.restoreReservationPackage),
      switchMap((query) => {
        const { packageId, packageItemId } = query;
        const { selectSeatReservations } = PackageReservationSelectors;
        const picked = this.read(selectSeatReservations(packageId, packageItemId)).toArray();
        // The two lists never mix: a single picked seat is enough to ignore the held ones. Picked
        // seats are only marked again, whereas held ones go through the cart action as if newly
        // added.
        const held = picked.length ? [] : this.heldInPackage(query);
        return this.loadSectors$(
          query,
          [...picked, ...held].map(({ sectorId }) => sectorId),
        ).pipe(
          mergeMap(() => [
            ...picked.flatMap((seat) => this.restoreSeat(seat, query)),
            ...held.flatMap(({ id: seatId, sectorId = '' }) =>
              this.seatplanProvider.getSeatById(seatId)
                ? [CartActions.addFromSeatplan({ ...query, seatId })]
                : this.giveUp({ ...query, seatId }, sectorId),
            ),
          ]),
        );
      }),
    ),
  );

  /** Another evening has seats of the same names. */
  private heldInPackage({ performanceId, packageId, packageItemId }: PlanQuery): SeatOfPackage[] {
    const { selectPackageReservation } = PackageReservationSelectors;
    // Both the package item and its selected performance must match, otherwise a seat of another
    // evening could be taken for one of this plan.
    const item = this.read(selectPackageReservation(packageId!))?.selectedItems?.find(
      ({ packageItem, performance }) =>
        isSameId(packageItem.id, packageItemId) &&
        isSameId(performance?.selectedPerformance?.id, performanceId),
    );
    return item?.seatsWithPrices?.map(({ seat }) => seat) ?? [];
  }

  /** Goes on once the reservation is there, if it belongs to the quota that is shown. */
  private hasSeatsOfQuota$(performanceId: Id): Observable<unknown> {
    // The first reservation alone decides, since take comes before filter. If its quota doesn't
    // match, the stream ends without a value, and a later change of quota doesn't revive it.
    return this.store.select(PerformanceReservationSelectors.selectSelected(performanceId)).pipe(
      filterNonNull(),
      take(1),
      filter(({ quotaId }) =>
        isSameQuota(
          quotaId,
          readNow(this.store, QuotaSelectors.selectSelectedQuotaId(performanceId)),
        ),
      ),
    );
  }

  /** Those of a large hall that nobody has opened yet. */
  private loadSectors$(query: PlanQuery, sectorIds: (number | undefined)[]): Observable<unknown> {
    // Seats share sectors, so the set avoids double requests: with 7 already known, [4, 4,
    // undefined, 7] leaves [4].
    const unknown = [...new Set(sectorIds)].filter(
      (sectorId) => sectorId !== undefined && !this.seatplanProvider.getSector(sectorId),
    );
    // It must still emit a value when there is nothing to load, or the callers' mergeMap would
    // never restore the seats.
    if (!this.isLayered() || !unknown.length) return of(undefined);
    // One value for all sectors together, so the callers build their actions once and not once for
    // each sector.
    return from(
      Promise.all(
        unknown.map((sectorId) =>
          this.seatplanProvider.loadSector({ ...query, sectorId: sectorId! }),
        ),
      ),
    );
  }

  /**
   * A seat of the shown level is entered in its sector and marked. One that exists elsewhere in
   * the hall yields nothing, and one the provider doesn't know is handed to giveUp.
   */
  private restoreSeat(seat: SeatReservation, query: PlanQuery, levelId?: Id): Action[] {
    const { externalId: seatId, sectorId = '' } = seat;
    const { selectSeatsForLevel } = SeatplanSelectors;
    if (readNow(this.store, selectSeatsForLevel(levelId)).has(toKey(seatId)))
      return [
        SeatplanActions.addReservationToSector({ seatId, sectorId }),
        SeatplanActions.markOnSeatplan({ seatReservations: [seat] }),
      ];
    // A seat on another level is still a valid choice; removing it here would take it from the
    // cart just because another level is shown.
    const isOnOtherLevel = this.seatplanProvider.getSeatById(seatId);
    return isOnOtherLevel ? [] : this.giveUp({ ...query, seatId }, sectorId);
  }

  /** A seat that the hall doesn't have. Where its sector did not come, nobody knows. */
  private giveUp(item: PlanQuery & { seatId: Id }, sectorId: Id): Action[] {
    // In a layered hall a missing seat proves nothing until its sector is loaded, so the cart
    // keeps it. In other plans the seat is removed straight away.
    return this.isLayered() && !this.seatplanProvider.getSector(sectorId)?.loaded
      ? []
      : [CartActions.remove({ ...item, reserve: false, isBookable: false })];
  }

  private isLayered(): boolean {
    return readNow(this.store, SeatplanSelectors.selectSeatPlanType) === SeatplanType.COMPLEX;
  }
}
