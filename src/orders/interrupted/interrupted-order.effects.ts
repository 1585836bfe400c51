import { computed, inject, Injectable } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, exhaustMap, filter, map, merge, startWith, switchMap, timer } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { OrderReminders } from '../../payment/data/order-reminders';
import { AuthActions } from '../../store/actions/auth.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { InterruptedOrder } from './interrupted-order.service';

const PAUSE = 5000;
/** Most orders have ended after so many looks. */
const EARLY_LOOKS = 36;
const LONG_PAUSE = 60_000;

const {
  confirmPayment,
  handleError,
  handleOrderProgressResponse,
  openOrderProgressModal,
  startOrderRequest,
  startOrderRequestSuccess,
} = PaymentActions;

/** As long as an order is open, the visitor's orders are asked for: with them comes its end. */
@Injectable()
export class InterruptedOrderEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly reminders = inject(OrderReminders);
  private readonly interruptedOrder = inject(InterruptedOrder);
  private readonly isLoggedIn = this.store.selectSignal(AuthSelectors.authenticated);
  /** The screen shows how an order goes on, and tells the visitor itself. */
  private readonly isFollowed = toSignal(
    merge(
      this.actions$.pipe(
        ofType(startOrderRequest, confirmPayment, openOrderProgressModal),
        map(() => true),
      ),
      this.actions$.pipe(
        ofType(startOrderRequestSuccess, handleError, handleOrderProgressResponse),
        map(() => false),
      ),
    ),
  );
  private readonly isSought = computed(
    () => !!this.isLoggedIn() && !this.isFollowed() && this.reminders.open().length > 0,
  );

  readonly look$ = createEffect(() =>
    toObservable(this.isSought).pipe(
      switchMap((isSought) => (isSought ? this.waitForNextLook() : EMPTY)),
      map(() => OrdersActions.fetchCurrent()),
    ),
  );

  /** One answer at a time, or the visitor would be told twice. */
  readonly checkForUnfinishedOrder$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OrdersActions.fetchCurrentSuccess),
        filter(() => !this.isFollowed()),
        exhaustMap(({ result }) =>
          this.interruptedOrder.checkForUnfinishedOrder(result.items).catch(() => undefined),
        ),
      ),
    { dispatch: false },
  );

  readonly keepForUser$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.persistLogin),
        carryOut(async ({ user }) => {
          if (user?.authenticated) await this.reminders.keepFor(user.id);
        }),
      ),
    { dispatch: false },
  );

  /** A slow answer is waited for: another request would take its place. */
  private waitForNextLook() {
    return this.actions$.pipe(
      ofType(OrdersActions.fetchCurrentSuccess, OrdersActions.fetchCurrentError),
      startWith(undefined),
      switchMap((_, look) => timer(look < EARLY_LOOKS ? PAUSE : LONG_PAUSE)),
    );
  }
}
