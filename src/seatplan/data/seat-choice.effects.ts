/*
 * Turns taps on seats into cart actions. As a rule a tap on a held seat gives it back, one on
 * another seat adds it while the limit allows, and beyond the limit a toast comes instead. A tap
 * on a special seat first goes through a popover and, once accepted, returns as an ordinary
 * selection, so that the limit is checked in one place. The class keeps no selection of its own:
 * it reads the store anew at each tap.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, exhaustMap, from, map, mergeMap, of } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { Overlays } from '../../core/overlay/overlays';
import { hasLeft$ } from '../../reservation/data/has-left';
import { CartActions } from '../../store/actions/cart.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { translateNumber } from '../../store/format/text';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { maxTicketsInCart } from '../../store/model/constants';
import { Id, isSameId } from '../../store/model/key';
import { countPersons } from '../../store/model/package';
import { SeatReservation } from '../../store/model/reservation';
import { SpecialSeatType } from '../../store/model/seat.enums';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { WhileSeatplanIsOpen } from './while-open';

type SpecialTap = ReturnType<typeof SeatplanActions.confirmSpecialSeatType>;
/** What the sheet for special seats answers. */
interface SpecialChoice {
  acceptSpecialSeatType?: boolean;
  selectSpecialSeatType?: SpecialSeatType;
}

/** A tap takes a seat or gives it back, as long as there may be more. */
@Injectable()
export class SeatChoiceEffects extends WhileSeatplanIsOpen {
  private readonly overlays = inject(Overlays);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly translate = inject(TranslateService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  readonly selectSeatForSinglePerformance$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.selectSeatForSinglePerformance),
      mergeMap(({ performanceId, seatId, specialSeatType }): Action[] => {
        const selected = this.selectionOf(performanceId);
        // With a gap configuration the tap is sent on with reset, also when the seat is held
        // already. Neither giving back nor the limit is looked at here.
        if (selected?.seatGapConfiguration)
          return [CartActions.addFromSeatplan({ performanceId, seatId, reset: true })];
        const seats = selected?.seatReservations.toArray() ?? [];
        // This comes before the limit, so that a visitor who holds the maximum can still give a
        // seat back.
        if (holds(seats, seatId)) return [giveBack({ performanceId, seatId })];
        // With a maximum of 2 and one seat held, 1 < 2 adds the seat; with two held, 2 < 2 fails
        // and the tap is refused.
        return seats.length < this.maximumOf(performanceId)
          ? [CartActions.addFromSeatplan({ performanceId, seatId, specialSeatType })]
          : [this.refuse(this.maximumOf(performanceId))];
      }),
    ),
  );

  /** A package has one seat for each person. */
  readonly selectSeatForPackage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.selectSeatForPackage),
      map(({ performanceId, seatId, packageId, packageItemId }) => {
        const item = { performanceId, seatId, packageId, packageItemId };
        const { selectPackageReservation, selectSeatReservations } = PackageReservationSelectors;
        const seats = this.read(selectSeatReservations(packageId, packageItemId)).toArray();
        if (holds(seats, seatId)) return giveBack(item);
        // The limit is the size of the party, not that of the cart: for 2 persons a second seat is
        // added and a third refused.
        const persons = countPersons(this.read(selectPackageReservation(packageId)));
        return seats.length < persons ? CartActions.addFromSeatplan(item) : this.refuse(persons);
      }),
    ),
  );

  /** Wheelchair spaces and the like are taken only by those who know what they take. */
  readonly confirmSpecialSeatType$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.confirmSpecialSeatType),
      exhaustMap((tap) => {
        // exhaustMap drops further special taps while the popover for this one is open, so there
        // is one question at a time.
        const { performanceId, seatId, specialSeatType } = tap;
        const seats = this.selectionOf(performanceId)?.seatReservations.toArray() ?? [];
        // Giving back needs no consent, so the popover is skipped.
        if (holds(seats, seatId)) return of(giveBack({ performanceId, seatId }));
        return from(this.ask(tap)).pipe(
          catchError((error) => {
            // The error is caught inside the inner stream: EMPTY ends just this question, and
            // exhaustMap is free for the next tap.
            this.errorHandler.handleError(error);
            return EMPTY;
          }),
          mergeMap(({ acceptSpecialSeatType, selectSpecialSeatType }) =>
            acceptSpecialSeatType || selectSpecialSeatType
              ? [
                  SeatplanActions.selectSeatForSinglePerformance({
                    performanceId,
                    seatId,
                    specialSeatType: selectSpecialSeatType ?? specialSeatType,
                  }),
                ]
              : [],
          ),
        );
      }),
    ),
  );

  /**
   * The click event serves to place the popover; the rest of the tap goes to the component.
   */
  private async ask({ clickEvent, ...tap }: SpecialTap): Promise<SpecialChoice> {
    // The component is loaded when it is first needed. If that fails, the promise rejects and the
    // caller's catchError ends the question without an action.
    const { SpecialSeatPopoverComponent } =
      await import('../special-seat/special-seat-popover.component');
    const { seatId, performanceId, specialSeatType } = tap;
    const { data } = await this.overlays.openPopover<SpecialChoice>({
      component: SpecialSeatPopoverComponent,
      componentProps: { seatId, performanceId, specialSeatType },
      event: clickEvent,
      cssClass: 'seat-popover',
      mode: this.saleschannelConfig().APP_CONFIG.mode?.popoverMode,
      until$: hasLeft$(this.actions$, performanceId),
    });
    // Without data neither answer is set, so the caller selects nothing.
    return data ?? {};
  }

  /**
   * Starts the animation at once but merely returns the toast, which shows when the calling effect
   * emits it.
   */
  private refuse(number: number): Action {
    this.errorProvider.startRippleAnimation('nv-ticket-small .badge');
    const key = 'seatplan.toast.toomanytickets.message';
    const message = translateNumber(key, number, this.translate);
    return ToastActions.create({ options: { message, duration: 2000, position: 'top' } });
  }

  private maximumOf(performanceId: Id): number {
    const select = CartSelectors.selectMaxTicketsInCartForPerformanceId(performanceId);
    // The fallback is for null and undefined alone. A limit of 0 stands and refuses the first
    // seat.
    return readNow(this.store, select) ?? maxTicketsInCart;
  }

  private selectionOf(performanceId: Id) {
    return readNow(this.store, PerformanceReservationSelectors.selectSelected(performanceId));
  }
}

/**
 * An id may be a number in one place and a string in another, so isSameId compares them instead of
 * ===.
 */
const holds = (seats: readonly SeatReservation[], seatId: Id): boolean =>
  seats.some(({ externalId }) => isSameId(externalId, seatId));

const giveBack = (item: {
  performanceId: Id;
  seatId: Id;
  packageId?: Id;
  packageItemId?: Id;
}): Action => CartActions.remove({ ...item, reserve: false, isBookable: false });
