/*
 * Decides what follows the answer to a request to hold seats. Actions about alternatives come
 * first on every road; after them comes an alert, a step to the cart, a check before the checkout,
 * or nothing more. The actions are returned to the caller, while the loading overlay and the
 * notice about a missing subscription are handled here directly.
 */
import { inject, Injectable } from '@angular/core';
import { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { AlertActions } from '../../store/actions/alert.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { ErrorContext } from '../../store/model/api-error';
import { PerformanceReservation } from '../../store/model/reservation';
import { PromotionErrorCode, ReservationError } from '../../store/model/seat.enums';
import { findRefusal, FollowUpRequests } from './follow-up-requests';
import { SelectionMessages } from './selection-messages';

type ReserveAnswer = ReturnType<typeof PerformanceReservationActions.reserveSuccess>;

/** Where an answer to "hold these seats" leads: on to the cart or the checkout, or to an alert. */
@Injectable({ providedIn: 'root' })
export class AfterReserving {
  private readonly translate = inject(TranslateService);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly followUpRequests = inject(FollowUpRequests);
  private readonly notices = inject(SelectionMessages);

  followUp(answer: ReserveAnswer): Action[] {
    const actions = this.followUpRequests.checkForAlternatives({ ...answer, request: 'reserve' });
    const { selected, alternatives } = answer.performanceReservation;
    // Only the first error is looked at. A missing subscription gets a notice of its own, and an
    // alert as well only if findMessage has something to say.
    const isRefused = selected?.errors?.[0] === ReservationError.SUBSCRIPTION_REQUIRED;
    const message = this.findMessage(answer.performanceReservation);
    if (!selected || isRefused || message) {
      // On all other roads the next screen takes the overlay down.
      void this.loadingProvider.dismiss();
      if (isRefused) this.notices.missingSubscription(answer.performanceReservation);
      return message ? [...actions, this.createAlert(message)] : actions;
    }
    // Who changes a ticket in the cart is not on the way to it, and may have left.
    if (!answer.isBookable) return actions;
    const { performanceId, redirectUrl, navigationOptions } = answer;
    const eventId = selected.eventId!;
    // Seats that still need configuring, or that have alternatives, lead to the cart; only a
    // selection with neither goes straight to the bookable check.
    return [
      ...actions,
      selected.needsConfiguration || !alternatives.isEmpty()
        ? RouterActions.navigate(['cart', eventId, performanceId])
        : PaymentActions.isBookable({ eventId, performanceId, redirectUrl, navigationOptions }),
    ];
  }

  /** What is wrong with the seats, or with the selection as a whole. */
  private findMessage({ selected }: PerformanceReservation): string | undefined {
    if (!selected) return undefined;
    // A refusal comes before any reason given for a seat or a promotion.
    const refusal = findRefusal(selected);
    if (refusal) return this.translate.instant(ErrorContext.CART + refusal);
    // The selection stands last, so a seat's own reason wins: if the second seat and the selection
    // each have one, that of the second seat is told.
    const failing = [...selected.seatReservations, selected].find(
      ({ applicabilityFailReasons }) => !!applicabilityFailReasons?.length,
    );
    const reason = failing?.applicabilityFailReasons?.[0];
    // An empty promotion code is passed over only when it is reported for the selection as a
    // whole; the same reason on a seat is told.
    if (!reason || (failing === selected && reason === PromotionErrorCode.EMPTY_PROMOTION_CODE))
      return undefined;
    return this.notices.describe(reason, failing.promotionLabel);
  }

  private createAlert(message: string): Action {
    return AlertActions.create({
      options: { header: 'cart-configuration.errors.server.title', message, buttons: ['OK'] },
    });
  }
}
