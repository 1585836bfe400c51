import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { isCartGone } from '../../core/server/refusal';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { hasStatusLabel } from '../../store/model/api-error';
import { isSameOrNone } from '../../store/model/key';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { PaymentStore } from './payment.store';

const { clearPaymentInfo, finished, handleError, isBookable, isBookableError, isBookableSuccess } =
  PaymentActions;
const { startSimplePurchaseFlow } = PerformanceReservationActions;

/**
 * Behind another page a cart may change, and another one take its place. Whoever returns to the
 * checkout can order again once the server has said what is in it now.
 */
@Injectable()
export class CartCheck {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly checkout = inject(PaymentStore);
  private readonly isReserving = this.store.selectSignal(
    PerformanceReservationSelectors.isFetching,
  );
  /** The browser's buttons open a checkout without a check, and the last one's cart may still be there. */
  private readonly state = signal<'confirmed' | 'outdated' | 'failed'>(
    inject(Router).currentNavigation()?.trigger === 'popstate' ? 'outdated' : 'confirmed',
  );
  readonly isOnScreen = signal(false);
  readonly isAsking = computed(() => this.state() === 'outdated');
  readonly isConfirmed = computed(() => this.state() === 'confirmed');
  readonly hasFailed = computed(() => this.state() === 'failed');

  constructor() {
    const answers$ = inject(Actions).pipe(takeUntilDestroyed());
    answers$.pipe(ofType(isBookableSuccess)).subscribe(({ paymentInfo }) => {
      const answered = paymentInfo?.eventInfo?.selectedPerformance?.id;
      // Behind another page it may be about another cart.
      if (this.isOnScreen() || isSameOrNone(answered, this.checkout.performanceId))
        this.state.set('confirmed');
    });
    answers$.pipe(ofType(isBookableError)).subscribe(({ error }) => {
      if (!this.isOnScreen() || this.isConfirmed()) return;
      const isGone = isCartGone(error);
      this.state.set(isGone ? 'confirmed' : 'failed');
      if (isGone) this.store.dispatch(clearPaymentInfo());
    });
    // The server has another total. It may have changed the cart without being heard.
    answers$.pipe(ofType(handleError)).subscribe(({ error }) => {
      if (hasStatusLabel(error, 'invalid_amount')) this.retry();
    });
    // An order that was in the way may have spent a credit, or had some of these vouchers.
    answers$.pipe(ofType(finished)).subscribe(({ keepsCheckout }) => {
      if (keepsCheckout) this.retry();
    });
    effect(() => {
      if (this.checkout.isChangeUnheard()) untracked(() => this.retry());
    });
    effect(() => {
      // A change that is still on its way comes first.
      const isBusy = this.isReserving() || this.checkout.paymentInfoFetching();
      if (this.isOnScreen() && this.state() === 'outdated' && !isBusy) untracked(() => this.ask());
    });
  }

  enter(): void {
    this.isOnScreen.set(true);
    // After a restart there is none at all.
    if (!this.isConfirmed() || !this.checkout.paymentInfo()) this.retry();
  }

  leave(): void {
    this.isOnScreen.set(false);
    this.state.set('outdated');
  }

  retry(): void {
    this.state.set('outdated');
  }

  private ask(): void {
    const { eventId, performanceId } = this.checkout;
    const event = readNow(this.store, EventItemsSelectors.selectEventItem(eventId));
    const { partnerId = '' } = readNow(this.store, PaymentSelectors.selectPaymentState);
    const redirectUrl = null;
    if (!performanceId) this.store.dispatch(isBookable({ partnerId, redirectUrl }));
    else if (event?.basicEventInfo?.type === 'SUBSCRIPTION')
      this.store.dispatch(startSimplePurchaseFlow({ eventId, performanceId, redirectUrl }));
    else this.store.dispatch(isBookable({ eventId, performanceId, redirectUrl }));
  }
}
