import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  from,
  mergeMap,
  Observable,
  of,
  timeout,
} from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { isRefusal } from '../../core/server/refusal';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { PaymentActions } from '../../store/actions/payment.actions';
import { isCartExpired, isOrderRunning, ORDER_RUNNING } from '../../store/model/api-error';
import { Id, isSameId, toKey } from '../../store/model/key';
import {
  bringsTickets,
  OrderReminder,
  PaymentInfo,
  StartOrderRequest,
} from '../../store/model/payment';
import { OrdersSelectors } from '../../store/selectors/orders.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { OrderReminders } from '../data/order-reminders';
import { isCard } from '../data/order-request';
import { PaymentService } from '../data/payment.service';
import { purchaseOf, readOpenCart } from './purchase';
import { UnknownOutcome } from './unknown-outcome';

const START_TIMEOUT = 60_000;

type Start = ReturnType<typeof PaymentActions.startOrderRequest>;

/** Sends an order, once. */
@Injectable()
export class OrderStartEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly paymentService = inject(PaymentService);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly reminders = inject(OrderReminders);
  private readonly unknownOutcome = inject(UnknownOutcome);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly rollbar = inject(ROLLBAR);
  private isSending = false;

  readonly startOrderProcess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.startOrderRequest),
      filter(({ resolve }) => {
        // A second one would buy twice.
        if (this.isSending) resolve?.();
        return !this.isSending;
      }),
      mergeMap((start) => {
        this.isSending = true;
        void this.loadingProvider.present();
        return this.send(start).pipe(finalize(() => (this.isSending = false)));
      }),
    ),
  );

  readonly showRunningOrder$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.showRunningOrder),
      exhaustMap(({ performanceId }) => this.showRunningOrder(toKey(performanceId))),
    ),
  );

  private send({ orderRequest, paymentProcessingType, resolve }: Start): Observable<Action> {
    const cart = readOpenCart(this.store);
    if (!cart) {
      resolve?.();
      return from(this.loadingProvider.dismiss()).pipe(mergeMap(() => EMPTY));
    }
    const paymentInfo = { ...cart, amountDue: orderRequest.totalAmount };
    // The app may be closed before anybody answers.
    const attempt = this.reminders.remember({
      response: { orderId: 0 },
      paymentInfo,
      paymentProcessingType,
      otherOrders: this.listOrders(),
    });
    return this.paymentService.startOrderRequest$(orderRequest).pipe(
      timeout(START_TIMEOUT),
      mergeMap((response): Action[] => {
        if (!response) throw new Error('The order was answered by nothing');
        const { orderId, errorCode, clearPaymentMethod } = response;
        if (orderId || errorCode || clearPaymentMethod) this.reminders.forget(attempt);
        resolve?.(response.externalTransactionId);
        const { creditCardInfo } = orderRequest;
        return [
          PaymentActions.startOrderRequestSuccess({
            orderRequest,
            response,
            paymentInfo,
            paymentProcessingType,
          }),
          ...(isCard(paymentProcessingType.type) && creditCardInfo?.pseudocardpan
            ? [toKnownCard(creditCardInfo)]
            : []),
        ];
      }),
      catchError((error: unknown) => {
        resolve?.();
        return this.explain(error, orderRequest, attempt);
      }),
    );
  }

  private explain(
    error: unknown,
    orderRequest: StartOrderRequest,
    attempt: OrderReminder,
  ): Observable<Action> {
    if (!isRefusal(error)) return from(this.leaveOpen(attempt));
    this.reminders.forget(attempt);
    if (isOrderRunning(error)) {
      this.rollbar.error(ORDER_RUNNING, { ...orderRequest, creditCardInfo: undefined });
      return from(this.showRunningOrder(purchaseOf(attempt.paymentInfo)));
    }
    const refused = PaymentActions.handleError({ error });
    if (!isCartExpired(error)) return of(refused);
    const isOrdered = (cart?: PaymentInfo) =>
      isSameId(cart?.reservationKey, orderRequest.reservationKey);
    const lost = this.findLost();
    // A cart is taken once: most likely it was, when nobody heard of it.
    if (lost && isOrdered(lost.paymentInfo)) return from(this.leaveOpen(lost));
    // The checkout would go on offering it. After a late answer it may have another one.
    return isOrdered(readNow(this.store, PaymentSelectors.selectPaymentInfo))
      ? of(refused, PaymentActions.clearPaymentInfo())
      : of(refused);
  }

  /** Shows how the order goes on that is in the way of this purchase. */
  private async showRunningOrder(purchase: string): Promise<Action> {
    const running = await this.reminders.followRunning();
    if (running) {
      const { response, paymentInfo, paymentProcessingType } = running;
      const keepsCheckout = purchaseOf(paymentInfo) !== purchase;
      const order = { response, paymentInfo, paymentProcessingType, keepsCheckout };
      return PaymentActions.openOrderProgressModal({ ...order, wasLeft: true });
    }
    const lost = this.findLost();
    return lost ? this.leaveOpen(lost) : PaymentActions.handleError({ error: ORDER_RUNNING });
  }

  /** The last order that nobody has answered. */
  private findLost(): OrderReminder | undefined {
    return this.reminders
      .open()
      .filter(({ response }) => !response.orderId)
      .at(-1);
  }

  /** The visitor stays in the checkout. A cart that has been ordered is not taken twice. */
  private async leaveOpen(attempt: OrderReminder): Promise<Action> {
    const { response, paymentInfo } = attempt;
    const isSought = bringsTickets(paymentInfo);
    void this.loadingProvider.dismiss();
    // After another release there may be no dialog to tell it in.
    const hasRead = this.unknownOutcome.tell(paymentInfo, isSought).then(
      () => true,
      (error) => this.errorHandler.handleError(error),
    );
    // Until then the app may be closed, and its next start tells.
    if (!isSought && (await hasRead)) this.reminders.forget(attempt);
    const progressResponse = { finished: false, retry: true };
    return PaymentActions.handleOrderProgressResponse({ progressResponse, response, paymentInfo });
  }

  /** Undefined when it may not be all of them: one from elsewhere would pass for the new one. */
  private listOrders(): Id[] | undefined {
    const { fetchedAll, hasFailed, orderList } = readNow(this.store, OrdersSelectors.selectCurrent);
    if (fetchedAll && !hasFailed) return orderList.map(({ orderId }) => orderId);
    // What is new since an open order may be of either, and is told of once.
    return this.reminders.open().at(-1)?.otherOrders;
  }
}

/** From now on the server has it. */
const toKnownCard = (card: NonNullable<StartOrderRequest['creditCardInfo']>): Action =>
  PaymentActions.updateCreditCardInfo({
    creditCardInfo: { ...card, newCreditcard: false, saveCreditCard: false },
  });
