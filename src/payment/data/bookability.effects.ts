/*
 * Turns requests to check or start a purchase into server calls, and their answers into further
 * store actions. Both ways in, the check of a cart and the simple purchase, end in the same
 * success or error action. Success sets the payment method and the credits and then navigates if a
 * target was given. An error leads either to the form for missing customer data, which repeats the
 * check afterwards, or to the general reservation error handling. The target and the ids of the
 * cart travel inside the actions, as the class keeps no state of its own.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  catchError,
  exhaustMap,
  map,
  merge,
  mergeMap,
  of,
  switchMap,
  takeUntil,
  timeout,
} from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { hasLeft$ } from '../../reservation/data/has-left';
import { ReservationProvider } from '../../reservation/data/reservation.provider';
import { CreditsActions } from '../../store/actions/credits.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { isDataMissing } from '../../store/model/api-error';
import { BookableCart, PaymentInfo } from '../../store/model/payment';
import { toCartReservation } from '../../store/model/payment-cart';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { OfferedMethods } from '../methods/offered-methods';
import { PaymentService } from './payment.service';

/** Asks whether a cart can be paid, and leads to the checkout or to what is missing. */
@Injectable()
export class BookabilityEffects {
  /**
   * The injected fields must stay above the effects: createEffect runs its function at once, while
   * the fields are being initialised.
   */
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly reservationProvider = inject(ReservationProvider);
  private readonly paymentService = inject(PaymentService);
  private readonly offeredMethods = inject(OfferedMethods);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly router = inject(Router);

  /**
   * switchMap drops a running check when a new one starts, so the latest cart wins. The simple
   * purchase below uses exhaustMap instead: it creates a reservation, and a second start is
   * ignored while the first is running.
   */
  readonly isBookable$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.isBookable),
      switchMap(({ redirectUrl, navigationOptions, ...cart }) => {
        const paymentInfo$ = cart.performanceId
          ? this.reservationProvider.isBookable$(cart.performanceId)
          : this.paymentService.fetchPaymentInfo$();
        // Errors are caught inside the inner stream. Caught further out, the first failure would
        // end the effect's stream and with it the handling of later checks. takeUntil comes last,
        // so after leaving or cancelling neither a success nor an error action gets out.
        return paymentInfo$.pipe(
          map(toPaymentInfo),
          map((paymentInfo) =>
            PaymentActions.isBookableSuccess({ paymentInfo, redirectUrl, navigationOptions }),
          ),
          catchError((error: HttpErrorResponse) => of(toError(cart, error))),
          takeUntil(
            merge(
              hasLeft$(this.actions$, cart.performanceId),
              this.actions$.pipe(
                ofType(PaymentActions.isBookableCancel, PaymentActions.clearPaymentInfo),
              ),
            ),
          ),
        );
      }),
    ),
  );

  /** For what is sold without seats, such as a membership. */
  readonly simplePurchaseFlow$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PerformanceReservationActions.startSimplePurchaseFlow),
      exhaustMap(({ eventId, performanceId, redirectUrl, navigationOptions }) =>
        this.reservationProvider.simpleReservation$(performanceId).pipe(
          timeout(ANSWER_TIMEOUT),
          map(toPaymentInfo),
          map((paymentInfo) =>
            PaymentActions.isBookableSuccess({ paymentInfo, redirectUrl, navigationOptions }),
          ),
          catchError((error: HttpErrorResponse) => of(toError({ eventId, performanceId }, error))),
          takeUntil(this.actions$.pipe(ofType(PaymentActions.clearPaymentInfo))),
        ),
      ),
    ),
  );

  /**
   * Reducers run before effects, so what is read from the store here already includes this answer.
   * The returned actions are dispatched in the order of the array.
   */
  readonly isBookableSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.isBookableSuccess),
      mergeMap(({ paymentInfo, redirectUrl, navigationOptions }): Action[] => {
        // Without a cart, the loading indicator goes away and nothing else happens: no navigation,
        // and the payment method and credits stay as they are.
        if (!paymentInfo) {
          void this.loadingProvider.dismiss();
          return [];
        }
        // The callback looks up the navigation when it is called, not now, so it aborts whichever
        // one is running then. Without a target, the indicator is left alone.
        if (redirectUrl?.length)
          void this.loadingProvider.letGo(() => this.router.currentNavigation()?.abort());
        const existingCredits = paymentInfo.existingCredits ?? [];
        // There is none at the first answer. A credit that the visitor has taken off since stays off.
        const chosen = readNow(this.store, PaymentSelectors.selectPaymentMethod);
        // Say the server suggests credit 4. It is selected while no payment method has been
        // chosen, but a later answer with the same suggestion selects nothing.
        const selectedCredits = chosen ? [] : (paymentInfo.selectedCredits ?? []);
        // The earlier choice is kept as long as it is still offered. Otherwise the method is
        // worked out from what the server prefers and allows.
        const paymentMethod =
          this.offeredMethods.find(chosen)?.type ??
          this.paymentService.checkPreferredPaymentMethod(
            paymentInfo.preferredPaymentProcessingType,
            paymentInfo.paymentProcessingTypes,
          );
        // The order matters: the credits must be in the store before one is selected by its id,
        // and navigation comes last so that the checkout opens with its method and credits set.
        return [
          PaymentActions.updatePaymentMethod({ paymentMethod }),
          // Also when none is left: another order may have spent them.
          CreditsActions.fetchSuccess({ credits: existingCredits }),
          ...selectedCredits.map(({ id }) => CreditsActions.select({ id })),
          ...(redirectUrl?.length ? [RouterActions.navigate(redirectUrl, navigationOptions)] : []),
        ];
      }),
    ),
  );

  /**
   * Missing customer data is something the visitor can fix, so it opens a form. Any other error
   * goes to the reservation handling, together with the stored reservation if the cart has a
   * performance. A donation has none, so undefined is passed.
   */
  readonly isBookableError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PaymentActions.isBookableError),
      map(({ error, eventId, performanceId, partnerId }): Action => {
        if (isDataMissing(error))
          return this.askForCustomerValues({ eventId, performanceId, partnerId } as BookableCart);
        const { selectReservationByPerformanceId } = PerformanceReservationSelectors;
        return PerformanceReservationActions.handleError({
          error,
          performanceReservation:
            performanceId === undefined
              ? undefined
              : readNow(this.store, selectReservationByPerformanceId(performanceId)),
        });
      }),
    ),
  );

  /** The same check follows once the form is filled in. */
  private askForCustomerValues(cart: BookableCart): Action {
    const { eventId, performanceId, partnerId } = cart;
    // False without an eventId, and possibly undefined when the event is not in the store. The
    // check of event below covers both.
    const event =
      eventId !== undefined && readNow(this.store, EventItemsSelectors.selectEventItem(eventId));
    const eventPartner = event ? event.additionalEventInfo?.partnerInformation?.id : undefined;
    // Both ids are needed for the long path: event 7 with performance 12 gives payment, checkout,
    // 7, 12. With either one missing, as for a donation, the path ends after checkout.
    const redirectUrl =
      eventId && performanceId
        ? ['payment', 'checkout', eventId, performanceId]
        : ['payment', 'checkout'];
    // The partner given with the cart goes before that of the event. The continue action carries
    // the same cart and the checkout path, so a check that succeeds after the form leads straight
    // there.
    return ProfileActions.updateRequiredCustomerValues({
      partnerId: partnerId ?? eventPartner ?? '',
      continueAction: PaymentActions.isBookable({ ...cart, redirectUrl }),
    });
  }
}

/**
 * Keeps the ids of the cart beside the error, because isBookableError$ needs them to find the
 * reservation or to repeat the check. The effects above may use this constant although it is
 * defined below them: they are created with the class instance, after the module has been
 * evaluated.
 */
const toError = (cart: BookableCart, error: HttpErrorResponse): Action =>
  PaymentActions.isBookableError({ ...cart, error });

/** An empty answer stays one: there is no cart. */
const toPaymentInfo = (received: PaymentInfo): PaymentInfo =>
  received && { ...received, reservation: toCartReservation(received.reservation) };
