/*
 * Runs the steps between the start of an order and the sheet that shows its progress. Each effect
 * waits for one payment action, turns to a wallet, the card vendor, an outside page or the server,
 * and answers with further actions. Some of these come back here: a card approved by the bank
 * leads to confirmPayment, a wallet that was not used leads to cancel. The order travels inside
 * the actions, so the effects share no state except the reminders, which lose an order once it
 * can't go on. Errors are turned into actions inside the inner streams, as an error in the outer
 * one would end it for later orders.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import {
  catchError,
  concat,
  defer,
  finalize,
  firstValueFrom,
  from,
  ignoreElements,
  map,
  mergeMap,
  Observable,
  of,
  retry,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LinkService } from '../../core/navigation/link.service';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { isRefusal } from '../../core/server/refusal';
import {
  Wallet,
  WALLET_SHEET_PLUGIN,
  WalletResult,
} from '../../device/plugins/wallet-sheet.plugin';
import { PaymentActions } from '../../store/actions/payment.actions';
import { ErrorContext } from '../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StartOrderResponse } from '../../store/model/payment';
import { OrderReminders } from '../data/order-reminders';
import { PaymentService } from '../data/payment.service';
import { StripeProvider } from '../vendors/stripe.provider';

/** For what a vendor does before the visitor sees anything of it. */
const VENDOR_TIMEOUT = 30_000;
/** The progress sheet is up before a page outside of the app covers it. */
const SHEET_TIME = 300;
/**
 * Used as the error where there is no code to pass on: a wallet sheet that failed, a card step
 * that threw, an address that is no page.
 */
const UNREACHABLE = 'provider_unreachable';

/**
 * The Google effect hands its order to the same method, so its payload has to fit this type too.
 */
type WalletOrder = Omit<ReturnType<typeof PaymentActions.handleApplePay>, 'type'>;
type CardOrder = ReturnType<typeof PaymentActions.handleStripe3D>;
type Redirect = ReturnType<typeof PaymentActions.handleExternalRedirect>;

/** What the vendor of the chosen method still wants, between the order and its progress. */
@Injectable()
export class VendorStepsEffects {
  private readonly actions$ = inject(Actions);
  private readonly paymentService = inject(PaymentService);
  private readonly reminders = inject(OrderReminders);
  private readonly stripeProvider = inject(StripeProvider);
  private readonly walletSheet = inject(WALLET_SHEET_PLUGIN);
  private readonly linkService = inject(LinkService);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /**
   * A success sends no action, since the answer is dropped. After a first failure three more tries
   * follow, two seconds apart, so an error is reported after four requests.
   */
  readonly approvePayment$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.approve),
      mergeMap(({ response }) =>
        this.paymentService.approvePayment$(response.externalTransactionId ?? '').pipe(
          retry({ count: 3, delay: 2000 }),
          ignoreElements(),
          catchError((error) => of(PaymentActions.handleError({ error }))),
        ),
      ),
    ),
  );

  /**
   * The timeout stands behind the retries, so its 30 seconds cover all attempts and the pauses
   * between them, not each request. Whichever way the stream ends, finalize takes the loading
   * overlay away.
   */
  readonly cancelPayment$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.cancel),
      mergeMap(({ response: { orderId } }) =>
        this.paymentService.cancelPayment$(orderId).pipe(
          retry({ count: 3, delay: 2000 }),
          timeout(VENDOR_TIMEOUT),
          tap((answer) => {
            // An answer with an errorCode keeps the reminder, as the order is still there. An
            // answer of null has no code and counts as cancelled.
            if (!answer?.errorCode) this.reminders.forgetOrder(orderId);
          }),
          map((response) => PaymentActions.handleCancellation({ response: response ?? {} })),
          catchError((error) => of(PaymentActions.handleError({ error }))),
          finalize(() => void this.loadingProvider.dismiss()),
        ),
      ),
    ),
  );

  readonly handleCancellation$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PaymentActions.handleCancellation),
        carryOut(async ({ response: { errorCode, customerMessage } }) => {
          // Awaited, so that the overlay is gone before an alert may open.
          await this.loadingProvider.dismiss();
          if (!errorCode) return;
          // Nested under `error`, where an HttpErrorResponse has its body.
          const error = {
            error: { errorStatusLabel: errorCode, errorClientDefaultMessage: customerMessage },
          };
          await this.errorProvider.presentErrorAlert(error, ErrorContext.PAYMENT);
        }),
      ),
    { dispatch: false },
  );

  readonly handleGooglePay$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.handleGooglePay),
      mergeMap((order) => this.payWith('google', order)),
    ),
  );

  readonly handleApplePay$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.handleApplePay),
      mergeMap((order) => this.payWith('apple', order)),
    ),
  );

  /**
   * The inner mergeMap spreads the list from askBank into single actions and keeps their order. A
   * vendor that rejects or gives no result ends in fail, which also forgets the order.
   */
  readonly handleStripe3D$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.handleStripe3D),
      mergeMap((order) =>
        from(this.askBank(order)).pipe(
          mergeMap((actions) => actions),
          catchError(() => this.fail(order.response)),
        ),
      ),
    ),
  );

  /**
   * With defer, an exception thrown while the browser is created becomes an error of the inner
   * stream, where catchError finds it. Thrown straight from the projection, it would end the
   * effect.
   */
  readonly handleExternalRedirect = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.handleExternalRedirect),
      mergeMap((order) =>
        defer(() => this.redirect(order)).pipe(catchError(() => this.fail(order.response))),
      ),
    ),
  );

  /**
   * An errorCode in the answer fails the order just as a refusal does. Silence for 30 seconds
   * raises a TimeoutError, which goes through the same isRefusal check as a failed request.
   */
  readonly confirmPayment$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.confirmPayment),
      mergeMap(({ paymentConfirmation, paymentInfo, paymentProcessingType, response }) => {
        const progress = { response, paymentInfo, paymentProcessingType };
        return this.paymentService.confirmPayment$(paymentConfirmation).pipe(
          timeout(VENDOR_TIMEOUT),
          mergeMap((answer) =>
            answer?.errorCode
              ? this.fail(response, answer.errorCode)
              : of(PaymentActions.openOrderProgressModal(progress)),
          ),
          catchError((error) =>
            // The bank has agreed: only the order itself can tell what became of it.
            isRefusal(error)
              ? this.fail(response, error)
              : of(PaymentActions.openOrderProgressModal(progress)),
          ),
        );
      }),
    ),
  );

  /**
   * Turns the result of the sheet into actions. When creating or presenting it fails, the order is
   * cancelled and the error shown. The reminder then goes with the answer to the cancellation, not
   * here as in fail.
   */
  private payWith(wallet: Wallet, order: WalletOrder): Observable<Action> {
    const { response, paymentInfo, paymentProcessingType } = order;
    const cancel = PaymentActions.cancel({ response });
    return from(this.showSheet(wallet, order)).pipe(
      mergeMap((result): Action[] => {
        if (result === 'completed')
          return [
            PaymentActions.openOrderProgressModal({ response, paymentInfo, paymentProcessingType }),
            PaymentActions.approve({ response }),
          ];
        // With 'other' the server isn't told anything from here, so the order and its reminder
        // stay as they are. Each remaining result cancels the order.
        if (result !== 'other') return [cancel];
        void this.loadingProvider.dismiss();
        return [];
      }),
      // There was no sheet to pay in.
      catchError(() => of(cancel, PaymentActions.handleError({ error: UNREACHABLE }))),
    );
  }

  private async showSheet(
    wallet: Wallet,
    { response, orderRequest }: WalletOrder,
  ): Promise<WalletResult> {
    const { merchantName, merchantIdentifier, countryCode } = this.saleschannelConfig().payment;
    // The merchantIdentifier is added for Apple alone: for Google the spread gets `false`, which
    // adds no key.
    const payment = {
      paymentIntentClientSecret: response.stripeClientSecret ?? '',
      paymentSummaryItems: [{ label: merchantName ?? '', amount: orderRequest.totalAmount }],
      countryCode: countryCode ?? '',
      currency: orderRequest.currency ?? '',
      ...(wallet === 'apple' && { merchantIdentifier }),
    };
    // The limit holds for preparing the sheet. Presenting it has none, because there the visitor
    // decides how long it takes.
    await firstValueFrom(
      from(this.walletSheet.create(wallet, payment)).pipe(timeout(VENDOR_TIMEOUT)),
    );
    return this.walletSheet.present(wallet);
  }

  private async askBank(order: CardOrder): Promise<Action[]> {
    const { response, paymentInfo, paymentProcessingType, creditCardInfo } = order;
    const result = await this.stripeProvider.handleCardAction(response.stripeClientSecret ?? '');
    // Thrown so that the effect treats a missing result like a vendor that failed.
    if (!result) throw new Error('The card vendor has not answered');
    const { error, paymentIntent } = result;
    // The decline_code is more precise and goes first: with the code card_declined and the
    // decline_code insufficient_funds, the latter is reported. The stored card is removed before
    // that, if the order has one.
    if (error) {
      this.reminders.forgetOrder(response.orderId);
      const pseudocardpan = creditCardInfo?.pseudocardpan;
      return [
        ...(pseudocardpan ? [PaymentActions.removeCreditCardInfo({ pseudocardpan })] : []),
        PaymentActions.handleError({ error: error.decline_code ?? error.code ?? '' }),
      ];
    }
    // Ties the order to the payment that the bank approved. The server hears of it through
    // confirmPayment$ above.
    const paymentConfirmation = { id: response.orderId, paymentIntent: paymentIntent.id };
    const confirmation = { paymentConfirmation, response, paymentInfo, paymentProcessingType };
    return [PaymentActions.confirmPayment(confirmation)];
  }

  private redirect(order: Redirect): Observable<Action> {
    const { response, paymentInfo, paymentProcessingType } = order;
    const { redirectUrl } = response;
    // Checked before a browser is created, so an address that is refused here leaves nothing open.
    if (!this.linkService.isPage(redirectUrl)) return this.fail(response);
    const browser = this.paymentService.createInAppBrowser(redirectUrl, paymentProcessingType);
    const progress = { response, paymentInfo, paymentProcessingType, browser };
    const progress$ = of(PaymentActions.openOrderProgressModal(progress));
    // The sheet shows a page of the app's own.
    if (browser) return progress$;
    // The progress has to come first, as concat starts the timer once it is sent. What the opened
    // link gives back is no action and must not reach the store.
    return concat(
      progress$,
      timer(SHEET_TIME).pipe(
        mergeMap(() => this.linkService.open(redirectUrl)),
        ignoreElements(),
      ),
    );
  }

  /** The order can't go on from here, so nobody needs to be reminded of it. */
  private fail(
    { orderId }: StartOrderResponse,
    error: HttpErrorResponse | string = UNREACHABLE,
  ): Observable<Action> {
    // Happens as soon as the method is called, not when its result is subscribed to.
    this.reminders.forgetOrder(orderId);
    return of(PaymentActions.handleError({ error }));
  }
}
