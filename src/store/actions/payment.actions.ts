/*
 * Defines the actions of the checkout, from the question whether a cart is bookable to the
 * finished, failed or aborted order. The payloads build on each other: isBookableSuccess brings
 * the payment info, startOrderRequestSuccess adds the server's response, and the actions for a
 * redirect, Stripe 3D, Apple Pay, Google Pay and the progress modal need both. The rest change the
 * choices of the checkout, such as payment method and credit card, or serve tracking.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { NavigationExtras } from '@angular/router';
import { createAction, props } from '@ngrx/store';
import { ErrorContext } from '../model/api-error';
import { InAppBrowser } from '../model/browser-window';
import { Id } from '../model/key';
import {
  BookableCart,
  CancelPaymentResponse,
  CreditCardInfo,
  OrderProcessState,
  OrderProgressResult,
  PaymentConfirmation,
  PaymentInfo,
  PaymentProcessingTypeOption,
  StartOrderRequest,
  StartOrderResponse,
} from '../model/payment';
import { CartReservation } from '../model/payment-cart';
import { EPaymentProcessingType } from '../model/payment.enums';
import { RouteCommands } from '../model/route';

/**
 * Payment info and response travel in the actions, so a handler can work on the order it was
 * called for even if the store has moved on. handleError accepts a plain string as well as an
 * HttpErrorResponse, so its kind must be checked before a status is read.
 */
export const PaymentActions = {
  isBookable: createAction(
    '[Payment] Is Bookable',
    props<
      BookableCart & { redirectUrl: RouteCommands | null; navigationOptions?: NavigationExtras }
    >(),
  ),
  isBookableSuccess: createAction(
    '[Payment] Is Bookable Success',
    props<{
      paymentInfo: PaymentInfo;
      /**
       * Null has to be passed expressly when there is nowhere to go, while the navigation options
       * may simply be left out.
       */
      redirectUrl: RouteCommands | null;
      navigationOptions?: NavigationExtras;
    }>(),
  ),
  isBookableError: createAction(
    '[Payment] Is Bookable Error',
    props<BookableCart & { error: HttpErrorResponse }>(),
  ),
  isBookableCancel: createAction('[Payment] Is Bookable Cancel'),
  startOrderRequest: createAction(
    '[Payment] Start Order Request',
    props<{
      /**
       * `resolve` makes this action impossible to serialise, so NgRx's strictActionSerializability
       * check would reject it. A caller that awaits the callback waits forever if one way out of
       * the handler doesn't call it.
       */
      orderRequest: StartOrderRequest;
      paymentProcessingType: PaymentProcessingTypeOption;
      /** Called without a number when no order was started. */
      resolve?: (externalTransactionId?: string) => void;
    }>(),
  ),
  startOrderRequestSuccess: createAction(
    '[Payment] Start Order Request Success',
    props<{
      /**
       * Handed on beside the response because the Apple Pay and Google Pay actions need the
       * request again.
       */
      orderRequest: StartOrderRequest;
      response: StartOrderResponse;
      paymentInfo: PaymentInfo;
      paymentProcessingType: PaymentProcessingTypeOption;
    }>(),
  ),
  handleCancellation: createAction(
    '[Payment] Handle Cancellation',
    props<{ response: CancelPaymentResponse }>(),
  ),
  handleError: createAction(
    '[Payment] Order Error',
    props<{ error: HttpErrorResponse | string; context?: ErrorContext }>(),
  ),
  handleExternalRedirect: createAction(
    '[Payment] Handle External Redirect',
    props<{
      response: StartOrderResponse;
      paymentProcessingType: PaymentProcessingTypeOption;
      paymentInfo: PaymentInfo;
    }>(),
  ),
  handleStripe3D: createAction(
    '[Payment] Handle Stripe 3D',
    props<{
      response: StartOrderResponse;
      paymentProcessingType: PaymentProcessingTypeOption;
      paymentInfo: PaymentInfo;
      /**
       * Optional, and not part of the actions for the redirect and the wallets.
       */
      creditCardInfo?: CreditCardInfo;
    }>(),
  ),
  handleApplePay: createAction(
    '[Payment] Handle Apple Pay',
    props<{
      response: StartOrderResponse;
      /**
       * The redirect and Stripe 3D do without the request; the two wallets require it.
       */
      orderRequest: StartOrderRequest;
      paymentInfo: PaymentInfo;
      paymentProcessingType: PaymentProcessingTypeOption;
    }>(),
  ),
  handleGooglePay: createAction(
    '[Payment] Handle Google Pay',
    props<{
      /**
       * Same payload as for Apple Pay, so a change to one usually concerns the other.
       */
      response: StartOrderResponse;
      orderRequest: StartOrderRequest;
      paymentInfo: PaymentInfo;
      paymentProcessingType: PaymentProcessingTypeOption;
    }>(),
  ),
  openOrderProgressModal: createAction(
    '[Payment] Open Order Progress Modal',
    props<{
      response: StartOrderResponse;
      paymentProcessingType: PaymentProcessingTypeOption;
      paymentInfo: PaymentInfo;
      /**
       * Missing when the payment has no browser window to go with it.
       */
      browser?: InAppBrowser;
      /** Left alone earlier, and now in the way of another order. */
      wasLeft?: boolean;
      /** What it is in the way of is something else, and still to be bought. */
      keepsCheckout?: boolean;
    }>(),
  ),
  showRunningOrder: createAction(
    '[Payment] Show Running Order',
    /** Its seats can't be held until then. */
    props<{ performanceId: Id }>(),
  ),
  handleOrderProgressResponse: createAction(
    '[Payment] Handle Order Progress Response',
    props<{
      /**
       * The progress result comes with the start response, which still says which order it is
       * about.
       */
      progressResponse: OrderProgressResult;
      response: StartOrderResponse;
      paymentInfo: PaymentInfo;
      /**
       * The same flag as in openOrderProgressModal and finished. A handler has to pass it on:
       * dropped on the way, it is undefined and the order counts as the one in the checkout.
       */
      keepsCheckout?: boolean;
    }>(),
  ),
  confirmPayment: createAction(
    '[Payment] Confirm Payment',
    props<{
      /**
       * Unlike approve and cancel, which take the response alone, this also needs the
       * confirmation, the payment info and the processing type.
       */
      paymentConfirmation: PaymentConfirmation;
      paymentInfo: PaymentInfo;
      paymentProcessingType: PaymentProcessingTypeOption;
      response: StartOrderResponse;
    }>(),
  ),
  approve: createAction('[Payment] Approve', props<{ response: StartOrderResponse }>()),
  cancel: createAction('[Payment] Cancel', props<{ response: StartOrderResponse }>()),
  clearPaymentInfo: createAction('[Payment] Clear Payment Info'),
  updatePaymentMethod: createAction(
    '[Payment] Update Payment Method',
    props<{ paymentMethod: EPaymentProcessingType }>(),
  ),
  updateReservation: createAction(
    '[Payment] Update Reservation',
    props<{ reservation: CartReservation }>(),
  ),
  addCreditCardInfo: createAction(
    '[Payment] Add Credit Card',
    props<{ creditCardInfo: CreditCardInfo }>(),
  ),
  updateSofortBankingCountry: createAction(
    '[Payment] Update Sofort Banking Country',
    props<{ country: string }>(),
  ),
  selectCreditCard: createAction(
    '[Payment] Select Credit Card',
    props<{ creditCardInfo: CreditCardInfo }>(),
  ),
  toggleNewsletter: createAction(
    '[Payment] Toggle Newsletter',
    props<{ sendNewsletter: boolean }>(),
  ),
  updateCreditCardInfo: createAction(
    '[Payment] Update Credit Card Info',
    props<{ creditCardInfo: CreditCardInfo }>(),
  ),
  removeCreditCardInfo: createAction(
    '[Payment] Remove Credit Card Info',
    props<{ pseudocardpan: string }>(),
  ),
  openCreditCardModal: createAction('[Payment] Open Credit Card Modal'),
  stopPolling: createAction('[Payment] Stop Polling'),
  show: createAction('[Tracking] Show Payment', props<{ paymentInfo: PaymentInfo }>()),
  finished: createAction(
    '[Tracking] Finished Order',
    props<{
      /**
       * Only the id is left of the order here, not the response it was started with.
       */
      orderId: Id;
      paymentInfo: PaymentInfo;
      /** Another cart is in the checkout: what was chosen for that one stays. */
      keepsCheckout?: boolean;
    }>(),
  ),
  error: createAction(
    '[Tracking] Payment Error',
    props<{ orderProcessState: OrderProcessState; eventId?: Id; performanceId?: Id }>(),
  ),
  aborted: createAction(
    '[Tracking] Payment Aborted',
    props<{
      /**
       * Null when an order is aborted without a known state; the error action above requires one.
       */
      orderProcessState: OrderProcessState | null;
      url: string;
      /**
       * Both ids are optional, so tracking has to cope with an abort that names no event.
       */
      eventId?: Id;
      performanceId?: Id;
    }>(),
  ),
};
