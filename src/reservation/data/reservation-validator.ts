import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Map } from 'immutable';
import { joinLabels } from '../../store/format/text';
import { Id, isSameId } from '../../store/model/key';
import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import {
  PerformanceReservation,
  ReservationAlternative,
  SeatReservation,
} from '../../store/model/reservation';
import { Subscription } from '../../store/model/subscription';
import { PromotionProvider } from '../promotions/promotion.provider';

/** What a ticket still lacks before it can be paid. */
export interface SeatValidationError {
  seatId: string;
  errorMessage: string;
  highlight?: boolean;
}

const TEXTS = 'cart-configuration.validation.';

@Injectable({ providedIn: 'root' })
export class ReservationValidator {
  private readonly translate = inject(TranslateService);
  private readonly promotionProvider = inject(PromotionProvider);

  /** By seat; "toast" holds the sentence for all of them. */
  validate(
    { selected }: PerformanceReservation,
    performanceId: Id,
  ): Map<string, SeatValidationError> {
    return Map<string, SeatValidationError>().withMutations((errors) => {
      for (const seat of selected?.seatReservations ?? []) {
        if (seat.gapSeat || !selected) continue;
        const seatId = seat.externalId;
        const report = (errorMessage: string | undefined) => {
          if (errorMessage) errors.set(seatId, { seatId, errorMessage, highlight: true });
        };
        report(this.checkRequiredPromotions(selected, seat));
        const needsContact = selected.contactForm && !selected.contactForm.optional;
        if (needsContact && !seat.contact)
          report(this.translate.instant(`${TEXTS}contact.missing`));
        const assignment = this.checkAssignment(selected, seat, performanceId);
        report(assignment);
        if ((needsContact || assignment !== undefined) && !errors.isEmpty()) {
          const errorMessage = this.translate.instant(`${TEXTS}subscription.toast`);
          errors.set('toast', { seatId, errorMessage });
        }
      }
    });
  }

  private checkRequiredPromotions(
    { requiredPromotions = [] }: ReservationAlternative,
    { promotionId }: SeatReservation,
  ): string | undefined {
    if (!lacksRequiredPromotion(requiredPromotions, promotionId)) return undefined;
    const amount = requiredPromotions.length > 1 ? 'plural' : 'singular';
    const labels = requiredPromotions.map(({ promotionLabel }) => promotionLabel);
    return this.translate.instant(`${TEXTS}required-promotion.missing.${amount}`, {
      promotionLabels: joinLabels(labels, this.translate),
    });
  }

  /** Empty when all is well; undefined when the promotion asks for nobody. */
  private checkAssignment(
    { quotaId }: ReservationAlternative,
    { promotionId, assignedUser }: SeatReservation,
    performanceId: Id,
  ): string | undefined {
    const promotion =
      promotionId && this.promotionProvider.getPromotion({ promotionId, performanceId, quotaId });
    if (!promotion || !promotion.checksAssignedUser) return undefined;
    if (!assignedUser) return this.translate.instant(`${TEXTS}assigneduser.missing`);
    if (!assignedUser.hasPermission) return this.translate.instant(`${TEXTS}permission.missing`);
    const { subscriptionIds = [] } = promotion;
    const failing = userHasNeededSubscriptions(subscriptionIds, assignedUser.subscriptions);
    if (!subscriptionIds.length || !failing.length) return '';
    const names = failing.map(({ label }) => label).join(', ');
    return this.translate.instant(`${TEXTS}subscription.missing`, { names });
  }
}

export const lacksRequiredPromotion = (
  requiredPromotions: readonly { id: Id }[] = [],
  promotionId?: Id,
): boolean =>
  requiredPromotions.length > 0 && !requiredPromotions.some(({ id }) => isSameId(id, promotionId));

/** The memberships of a person that don't help with the promotion. */
export const userHasNeededSubscriptions = (
  subscriptionIds: readonly Id[] = [],
  subscriptions: readonly Subscription[] = [],
): Subscription[] =>
  subscriptions.filter(
    ({ id, subscriptionMembership }) =>
      !subscriptionIds.some((needed) => isSameId(needed, id)) ||
      subscriptionMembership?.subscriptionState !== SubscriptionMembershipState.ACTIVE,
  );
