import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { catchError, EMPTY, filter, finalize, from, mergeMap, Observable, of, timeout } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { isRefusal } from '../../core/server/refusal';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { AlertActions } from '../../store/actions/alert.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { ErrorContext, hasStatusLabel } from '../../store/model/api-error';
import { StartOrderRequest, StartOrderResponse } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { isCard } from '../data/order-request';
import { PaymentService } from '../data/payment.service';
import { UnknownOutcome } from './unknown-outcome';

const START_TIMEOUT = 60_000;
const CONCURRENT = 'ConcurrentBookingException';
const { StripeApplePay, StripeGooglePay } = EPaymentProcessingType;

type Start = ReturnType<typeof PaymentActions.startOrderRequest>;
type Started = ReturnType<typeof PaymentActions.startOrderRequestSuccess>;

/** Sends an order, once, and reads the answer. */
@Injectable()
export class OrderStartEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly paymentService = inject(PaymentService);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly unknownOutcome = inject(UnknownOutcome);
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

  readonly startOrderProcessSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.startOrderRequestSuccess),
      mergeMap((started) => this.route(started)),
    ),
  );

  readonly handleError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PaymentActions.handleError),
        carryOut(async ({ error, context = ErrorContext.PAYMENT }) => {
          await this.loadingProvider.dismiss();
          await this.errorProvider.presentErrorAlert(error, context);
        }),
      ),
    { dispatch: false },
  );

  private send({ orderRequest, paymentProcessingType, resolve }: Start): Observable<Action> {
    const paymentInfo = readNow(this.store, PaymentSelectors.selectPaymentInfo);
    if (!paymentInfo) {
      resolve?.();
      return from(this.loadingProvider.dismiss()).pipe(mergeMap(() => EMPTY));
    }
    return this.paymentService.startOrderRequest$(orderRequest).pipe(
      timeout(START_TIMEOUT),
      mergeMap((response): Action[] => {
        if (!response) throw new Error('The order was answered by nothing');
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
        return this.explain(error, orderRequest);
      }),
    );
  }

  private explain(error: unknown, orderRequest: StartOrderRequest): Observable<Action> {
    if (hasStatusLabel(error, CONCURRENT)) return from(this.findRunningOrder(orderRequest));
    if (isRefusal(error)) return of(PaymentActions.handleError({ error }));
    return from(this.tellUnknown()).pipe(mergeMap(() => EMPTY));
  }

  /** Shows how the order goes on that is in the way of this one. */
  private async findRunningOrder(orderRequest: StartOrderRequest): Promise<Action> {
    this.rollbar.error(CONCURRENT, { ...orderRequest, creditCardInfo: undefined });
    const reminder = await this.paymentService.getOrderReminder().catch(() => undefined);
    if (!reminder) return PaymentActions.handleError({ error: CONCURRENT });
    const { response, paymentInfo, paymentProcessingType } = reminder;
    const order = { response, paymentInfo, paymentProcessingType };
    return PaymentActions.openOrderProgressModal({ ...order, wasLeft: true });
  }

  private async tellUnknown(): Promise<void> {
    // It is about an older order, and this one may have been started.
    await this.paymentService.removeOrderReminder().catch(() => undefined);
    await this.loadingProvider.dismiss();
    await this.unknownOutcome.tell();
  }

  /** The first that applies: the order of these questions is fixed. */
  private route(started: Started): Action[] {
    const { orderRequest, response, paymentInfo, paymentProcessingType } = started;
    const { creditCardInfo } = orderRequest;
    const { errorCode, clearPaymentMethod } = response;
    if (errorCode) {
      this.rollbar.error(toReport(response));
      return [PaymentActions.handleError({ error: errorCode })];
    }
    if (clearPaymentMethod && creditCardInfo) {
      void this.loadingProvider.dismiss();
      const { pseudocardpan } = creditCardInfo;
      return [PaymentActions.removeCreditCardInfo({ pseudocardpan }), CHECK_CARD];
    }
    const order = { response, paymentInfo, paymentProcessingType };
    if (response.orderId) void this.paymentService.rememberOrderAttempt(order);
    if (orderRequest.totalAmount > 0) {
      if (paymentProcessingType.type === StripeApplePay)
        return [PaymentActions.handleApplePay({ ...order, orderRequest })];
      if (paymentProcessingType.type === StripeGooglePay)
        return [PaymentActions.handleGooglePay({ ...order, orderRequest })];
      if (response.redirectUrl) return [PaymentActions.handleExternalRedirect(order)];
      if (response.stripeStatus === 'requires_action')
        return [PaymentActions.handleStripe3D({ ...order, creditCardInfo })];
    }
    return [PaymentActions.openOrderProgressModal(order)];
  }
}

const CHECK_CARD = AlertActions.create({
  options: {
    header: 'payment.options.creditcard.toast.title',
    message: 'payment.options.creditcard.toast.message',
    buttons: ['Ok'],
  },
});

/** From now on the server has it. */
const toKnownCard = (card: NonNullable<StartOrderRequest['creditCardInfo']>): Action =>
  PaymentActions.updateCreditCardInfo({
    creditCardInfo: { ...card, newCreditcard: false, saveCreditCard: false },
  });

const toReport = ({
  errorCode,
  stripeStatus,
  errorMessage,
  clearPaymentMethod,
  orderId,
  id,
  state,
  externalTransactionId,
}: StartOrderResponse) => ({
  errorCode,
  stripeStatus,
  errorMessage,
  clearPaymentMethod,
  orderId,
  id,
  state,
  externalTransactionId,
});
