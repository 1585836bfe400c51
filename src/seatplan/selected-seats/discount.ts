import { Id, isSameId } from '../../store/model/key';
import { AppTicketPrice } from '../../store/model/price';
import { Promotion } from '../../store/model/promotion';
import { SeatReservation } from '../../store/model/reservation';

/** What a visitor may choose for a seat: another price group, or a promotion. */
export interface Discount {
  kind: 'priceRuleGroup' | 'promotion';
  id: Id;
  label: string;
  description?: string;
}

export interface DiscountChange {
  seatId: string;
  discounts: { priceRuleGroupId: Id | null; promotionId: Id | null };
}

/** The default price is what a seat costs without a choice, so it is none itself. */
export const fromPriceGroups = (groups: readonly AppTicketPrice[]): Discount[] =>
  groups
    .filter(({ defaultPriceGroup }) => !defaultPriceGroup)
    .sort((a, b) => a.id - b.id)
    .map(({ id, groupName, comment }) => ({
      kind: 'priceRuleGroup',
      id,
      label: groupName,
      description: comment,
    }));

export const fromPromotion = (promotion: Promotion): Discount => ({
  kind: 'promotion',
  id: promotion.id,
  label: promotion.promotionLabel,
  description: promotion.promotionDescription,
});

export function isChosen({ kind, id }: Discount, seat: SeatReservation): boolean {
  const { promotionId, priceRuleGroupId, defaultPriceRuleGroupId } = seat;
  if (!priceRuleGroupId || !defaultPriceRuleGroupId) return false;
  return promotionId
    ? kind === 'promotion' && isSameId(promotionId, id)
    : kind === 'priceRuleGroup' && isSameId(priceRuleGroupId, id);
}

/** A seat has one discount. Whoever taps the chosen one again gives it back. */
export function choose(discount: Discount, seat: SeatReservation): DiscountChange {
  const { kind, id } = discount;
  const isTaken = !isChosen(discount, seat);
  return {
    seatId: seat.externalId,
    discounts: {
      priceRuleGroupId:
        isTaken && kind === 'priceRuleGroup' ? id : (seat.defaultPriceRuleGroupId ?? null),
      promotionId: isTaken && kind === 'promotion' ? id : null,
    },
  };
}

/** The words of the discount that a seat has. */
export function nameDiscount(seat: SeatReservation, isPromotionHidden: boolean): string {
  const { promotionId, promotionLabel, priceRuleGroupLabel } = seat;
  const group =
    seat.priceRuleGroupId === seat.defaultPriceRuleGroupId ? undefined : priceRuleGroupLabel;
  if (!promotionId) return group ?? '';
  return [promotionLabel, isPromotionHidden && group].filter(Boolean).join(' | ');
}
