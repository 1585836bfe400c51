/*
 * Turns one tapped seat into the store actions that hold a block of neighbouring seats. The
 * calculation lives in a module that is imported on demand; until it is there, a tap only starts
 * the import and yields no actions. After that the wanted number is read from the store, the
 * module picks seats and gaps, and the party's tickets are handed to the new seats. Actions are
 * returned, not dispatched, so the caller has to pass them on.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ErrorProvider } from '../../core/errors/error.provider';
import { CartProvider } from '../../reservation/data/cart.provider';
import { CartActions } from '../../store/actions/cart.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { findText } from '../../store/format/text';
import { Id, isSameId } from '../../store/model/key';
import { ReservationAlternative, SeatReservation } from '../../store/model/reservation';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { SeatplanProvider } from '../data/seatplan.provider';

/**
 * Only a type, which is erased on compiling, so it doesn't pull the module in ahead of the dynamic
 * import.
 */
type SeatplanAlgorithms = typeof import('./calculate-seats');

/** Turns one tap into seats for everybody, with free ones between them and strangers. */
@Injectable({ providedIn: 'root' })
export class GapMode {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly seatplanProvider = inject(SeatplanProvider);
  private readonly cartProvider = inject(CartProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly translate = inject(TranslateService);
  private algorithms?: SeatplanAlgorithms;

  /** Few houses need it, so it comes when the first of them is opened. */
  async loadSeatplanAlgorithms(): Promise<void> {
    // A failed import leaves the field empty, so the next call tries again.
    this.algorithms ??= await import('./calculate-seats');
  }

  /** The party keeps its tickets wherever it sits. Who leaves it takes theirs along. */
  chooseBlock(
    performanceId: Id,
    seatId: Id,
    selected: ReservationAlternative,
    leavingSeatId?: Id,
  ): Action[] {
    // This tap is not repeated once the module has arrived; the alert tells the visitor how it
    // went.
    if (!this.algorithms) {
      void this.loadForNextTap();
      return [];
    }
    // An error is reported and becomes an empty list, so the selection stays as it was.
    try {
      return this.findBlock(this.algorithms, performanceId, seatId, selected, leavingSeatId);
    } catch (error) {
      this.errorHandler.handleError(error);
      return [];
    }
  }

  private findBlock(
    { calculateSeats }: SeatplanAlgorithms,
    performanceId: Id,
    seatId: Id,
    { seatGapConfiguration, seatReservations }: ReservationAlternative,
    leavingSeatId?: Id,
  ): Action[] {
    // The reservation must have a gap configuration here. Without one this line throws, and
    // chooseBlock catches it.
    const { userDecidesTicketAmount, seatSelectionValidation } = seatGapConfiguration!;
    const select = CartSelectors.selectCartPreferences(performanceId);
    const {
      numberOfTickets,
      maxTicketsInCart,
      party = seatReservations.toArray(),
    } = readNow(this.store, select);
    // Where visitors don't set the amount, the block is as large as the cart allows.
    const wanted = userDecidesTicketAmount ? numberOfTickets : maxTicketsInCart;
    const { errorMessage, seats = [] } = calculateSeats(
      {
        trueExternalId: this.seatplanProvider.getSeatById(seatId)?.trueExternalId,
        numberOfSeats: wanted,
        seats: [...this.seatplanProvider.getSeats().values()],
      },
      seatSelectionValidation,
    );
    if (errorMessage)
      return this.giveUp(performanceId, party, errorMessage, seatSelectionValidation);
    // Gaps are held too but need no ticket. With a rule for both sides, four wanted seats in a row
    // with four free ones between strangers give two seats and two gaps, so found is 2.
    const found = seats.filter(({ gapSeat }) => !gapSeat).length;
    if (!found) return [];
    // Seats come in the order of the row and each takes the next ticket from the front. When the
    // tickets run out, shift gives undefined and the seat is added without an earlier one.
    const tickets = findTickets(party, found, leavingSeatId);
    // The number is corrected only if the visitor chose it and fewer seats fit: 4 wanted and 2
    // found sets it to 2, ahead of the new seats.
    return [
      ...(userDecidesTicketAmount && found !== wanted
        ? [CartActions.updateNumberOfTickets({ performanceId, set: found })]
        : []),
      PerformanceReservationActions.addItem({
        performanceId,
        seatReservations: seats.map(({ seat, gapSeat }) =>
          this.cartProvider.moveTicket(performanceId, gapSeat ? undefined : tickets.shift(), {
            ...this.cartProvider.extractDataFromSeat(seat),
            gapSeat,
          }),
        ),
        reset: true,
        seedSeatId: seatId,
      }),
    ];
  }

  /** Half a party is no party: nothing stays selected. */
  private giveUp(
    performanceId: Id,
    party: readonly SeatReservation[],
    errorMessage: string,
    rule: string,
  ): Action[] {
    // The rule is the last part of the key, as in notenoughspace.EAST_WEST; a rule without a text
    // of its own gets the default one.
    const message =
      findText(`${errorMessage}.${rule}`, this.translate) ??
      'seatplan.algorithms.error.notenoughspace.default';
    return [
      ToastActions.create({ options: { message, duration: 3000, position: 'top' } }),
      PerformanceReservationActions.removeAllSeats({ performanceId, party }),
    ];
  }

  /**
   * The second handler turns a failed import into false, so the failure ends in an alert and not
   * in an unhandled rejection.
   */
  private async loadForNextTap(): Promise<void> {
    const isLoaded = await this.loadSeatplanAlgorithms().then(
      () => true,
      () => false,
    );
    await this.errorProvider.presentErrorAlert(
      isLoaded
        ? 'seatplan.algorithms.error.not-loaded.loaded-try-again'
        : 'seatplan.algorithms.error.not-loaded.not-loaded-restart',
    );
  }
}

/**
 * The leaving seat's ticket is dropped only when there are more tickets than seats: three tickets
 * for two seats lose that one, while two tickets for two seats both stay. Gaps of the old block
 * carry no ticket and are left out first.
 */
function findTickets(
  party: readonly SeatReservation[],
  count: number,
  leavingSeatId?: Id,
): SeatReservation[] {
  const tickets = party.filter(({ gapSeat }) => !gapSeat);
  return tickets.length > count
    ? tickets.filter(({ externalId }) => !isSameId(externalId, leavingSeatId))
    : tickets;
}
