import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { mergeMap } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { AlertActions } from '../../store/actions/alert.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { ErrorContext } from '../../store/model/api-error';
import { StartOrderResponse } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { OrderReminders } from '../data/order-reminders';

const { StripeApplePay, StripeGooglePay } = EPaymentProcessingType;

type Started = ReturnType<typeof PaymentActions.startOrderRequestSuccess>;

/** Leads from the server's answer to what the order still needs. */
@Injectable()
export class OrderAnswerEffects {
  private readonly actions$ = inject(Actions);
  private readonly reminders = inject(OrderReminders);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly rollbar = inject(ROLLBAR);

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
    if (response.orderId) this.reminders.remember(order);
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

const REPORTED = [
  'errorCode',
  'stripeStatus',
  'errorMessage',
  'clearPaymentMethod',
  'orderId',
  'id',
  'state',
  'externalTransactionId',
] as const;

const toReport = (response: StartOrderResponse) =>
  Object.fromEntries(REPORTED.map((name) => [name, response[name]]));
