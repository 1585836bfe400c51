import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { mergeMap } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { RouterActions } from '../../store/actions/router.actions';
import {
  bringsTickets,
  OrderProgressResult,
  PaymentInfo,
  StartOrderResponse,
} from '../../store/model/payment';
import { BookingType } from '../../store/model/payment.enums';
import { CheckoutExit } from '../checkout/checkout-exit';
import { OrderReminders } from '../data/order-reminders';
import { OrderName } from './order-name';
import { UnknownOutcome } from './unknown-outcome';

/** Follows an order that has been started, and leads on from where it ended. */
@Injectable()
export class OrderProgressEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly reminders = inject(OrderReminders);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly checkoutExit = inject(CheckoutExit);
  private readonly unknownOutcome = inject(UnknownOutcome);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly orderName = inject(OrderName);

  readonly openOrderProgressModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PaymentActions.openOrderProgressModal),
        carryOut(async ({ wasLeft, keepsCheckout, browser, ...order }) => {
          const { response, paymentInfo, paymentProcessingType } = order;
          // The sheet is there before it has faded: in between, "Buy" could be tapped again.
          void this.loadingProvider.dismiss();
          const progressResponse = await this.createOrderProgressModal({
            startOrderResponse: response,
            inAppBrowser: browser,
            eventId: paymentInfo.eventInfo?.id,
            performanceId: paymentInfo.eventInfo?.selectedPerformance?.id,
            paymentProcessingType,
            bookingType: paymentInfo.reservation.bookingType,
            leadsToOrders: bringsTickets(paymentInfo) && !keepsCheckout,
            orderName: this.orderName.of(paymentInfo),
            wasLeft,
          }).catch((error) => {
            this.errorHandler.handleError(error);
            // The order goes on all the same.
            void this.unknownOutcome.tell(paymentInfo, true);
            return { finished: false, retry: true };
          });
          if (!progressResponse) return;
          const result = { progressResponse, response, paymentInfo, keepsCheckout };
          this.store.dispatch(PaymentActions.handleOrderProgressResponse(result));
        }),
      ),
    { dispatch: false },
  );

  readonly handleOrderProgressResponse$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.handleOrderProgressResponse),
      mergeMap(async ({ progressResponse, response, paymentInfo, keepsCheckout }) => {
        const { finished, retry, isUnknown } = progressResponse;
        if (keepsCheckout) return finished ? this.finishBeside(response, paymentInfo) : [];
        if (finished) return this.finish(response, paymentInfo);
        const { eventInfo, reservation } = paymentInfo;
        if (isUnknown) this.unknownOutcome.leaveCheckout(paymentInfo);
        // A package has more than one page to go back in.
        else if (!retry && reservation.bookingType !== BookingType.PACKAGE)
          await this.checkoutExit
            .goBack({ eventId: eventInfo?.id, performanceId: eventInfo?.selectedPerformance?.id })
            .catch((error) => this.errorHandler.handleError(error));
        return [];
      }),
      mergeMap((actions) => actions),
    ),
  );

  /** Nothing when an order is followed already. */
  private async createOrderProgressModal(
    componentProps: object,
  ): Promise<OrderProgressResult | undefined> {
    const { data } = await this.overlays.openSheet<OrderProgressResult>({
      component: import('../progress/order-progress.component').then(
        ({ OrderProgressComponent }) => OrderProgressComponent,
      ),
      componentProps,
      backdropDismiss: false,
      outlastsPage: true,
      cssClass: 'modal-wrapper-order-progress',
    });
    return data;
  }

  /** It stays remembered: with the list of orders the visitor hears what was bought. */
  private finishBeside({ orderId }: StartOrderResponse, paymentInfo: PaymentInfo): Action[] {
    return [
      PaymentActions.finished({ orderId, paymentInfo, keepsCheckout: true }),
      OrdersActions.fetchCurrent(),
    ];
  }

  private finish({ orderId }: StartOrderResponse, paymentInfo: PaymentInfo): Action[] {
    // The next page loads the orders, and would take what is remembered for an interrupted one.
    this.reminders.forgetOrder(orderId);
    const { eventInfo, reservation } = paymentInfo;
    const extras = { replaceUrl: true, animated: true, animationDirection: 'forward' as const };
    return [
      PaymentActions.finished({ orderId, paymentInfo }),
      eventInfo?.basicEventInfo?.type === 'SUBSCRIPTION'
        ? RouterActions.navigate(['finishedorder-subscription', eventInfo.id], extras)
        : RouterActions.navigate(['finishedorder'], {
            ...extras,
            queryParams: {
              eventId: eventInfo?.id,
              performanceId: eventInfo?.selectedPerformance?.id,
              contributionOptionIds: (reservation.contributionItems ?? []).map(
                ({ contributionOptionId }) => contributionOptionId,
              ),
            },
          }),
    ];
  }
}
