import { Location } from '@angular/common';
import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { Map } from 'immutable';
import { Overlays } from '../../core/overlay/overlays';
import {
  ReservationValidator,
  SeatValidationError,
} from '../../reservation/data/reservation-validator';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PerformanceReservation } from '../../store/model/reservation';
import { NavigationOptions } from '../../store/model/route';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

type Errors = Map<string, SeatValidationError>;

/** From the cart to the checkout, or back to one that waits below: open once no ticket lacks anything. */
@Injectable()
export class WayToCheckout {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly validator = inject(ReservationValidator);
  private readonly overlays = inject(Overlays);
  private readonly location = inject(Location);
  private readonly isValidated = signal(false);
  readonly fromPayment = signal(!!this.navigationState.fromPayment);

  enter(): void {
    this.isValidated.set(false);
    this.fromPayment.set(!!this.navigationState.fromPayment);
  }

  /** Nobody is blamed before the first "Confirm"; from then on each remark goes as its ticket is mended. */
  findErrors(reservation: PerformanceReservation | undefined, performanceId: string): Errors {
    return this.isValidated() && reservation
      ? this.validator.validate(reservation, performanceId)
      : Map();
  }

  /** Whether the tickets are complete. */
  confirm(reservation: PerformanceReservation, eventId: number, performanceId: string): boolean {
    this.isValidated.set(true);
    const errors = this.findErrors(reservation, performanceId);
    if (errors.isEmpty()) this.checkBookable(eventId, performanceId);
    else this.refuse(errors);
    return errors.isEmpty();
  }

  /** The answer to a check that was left behind opens nothing. */
  leave(eventId: number, performanceId: string): void {
    const { fetching, paymentInfo } = readNow(this.store, PaymentSelectors.selectPaymentState);
    const isInCheckout = this.location.path().startsWith('/payment');
    if (!isInCheckout && (fetching || paymentInfo))
      this.store.dispatch(PaymentActions.clearPaymentInfo());
    else if (isInCheckout && fetching)
      this.store.dispatch(PaymentActions.isBookable({ eventId, performanceId, redirectUrl: null }));
  }

  private refuse(errors: Errors): void {
    this.store.dispatch(PerformanceReservationActions.catchClientErrorCartConfig({ errors }));
    const message = errors.get('toast')?.errorMessage;
    if (message) void this.overlays.tell({ message, duration: 3000 });
  }

  private checkBookable(eventId: number, performanceId: string): void {
    const { animationDirection } = this.navigationState;
    const navigationOptions: NavigationOptions = this.fromPayment() ? { animationDirection } : {};
    this.store.dispatch(
      PaymentActions.isBookable({
        eventId,
        performanceId,
        redirectUrl: ['payment', 'checkout', eventId, performanceId],
        navigationOptions,
      }),
    );
  }

  /** The checkout says whether it sent the visitor here, and how to return. */
  private get navigationState(): NavigationOptions & { fromPayment?: boolean } {
    return (this.location.getState() ?? {}) as NavigationOptions & { fromPayment?: boolean };
  }
}
