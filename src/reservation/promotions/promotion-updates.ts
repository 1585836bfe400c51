/*
 * Works out which promotion actions follow from a reservation answer. It collects promotion ids
 * and fail reasons from the selection and its seats, looks through the alternatives for further
 * ids, and compares these with the promotions already known. The removals come first, followed by
 * at most one fetch; the actions are returned, not dispatched here.
 */
import { Action } from '@ngrx/store';
import { Map } from 'immutable';
import { PromotionActions } from '../../store/actions/promotion.actions';
import { Id, toKey } from '../../store/model/key';
import { Promotion } from '../../store/model/promotion';
import {
  PerformanceReservation,
  ReservationAlternative,
  SeatReservation,
} from '../../store/model/reservation';
import { PromotionErrorCode, PromotionPosition } from '../../store/model/seat.enums';

const { PROMOTION_NOT_ACTIVE, TOO_MANY_EXECUTIONS_FOR_SEAT_LOAD, TOO_MANY_PERFORMANCE_EXECUTIONS } =
  PromotionErrorCode;

/** A selection and its seats both carry promotions. */
type Promoted = Pick<
  ReservationAlternative | SeatReservation,
  'promotionId' | 'promotionPosition' | 'applicabilityFailReasons'
>;

/** Forgets promotions that an answer calls over, and asks for those it names for the first time. */
export function updatePromotions(
  { selected, alternatives }: PerformanceReservation,
  promotions: Map<string, Promotion>,
): Action[] {
  if (!selected) return [];
  const performanceId = toKey(selected.performanceId ?? '');
  const removals = partsOf(selected).flatMap((part) => removePromotion(part, performanceId));
  // A promotion that is not active and no longer known would otherwise look new, and the answer
  // that removes it would also fetch it.
  const over = partsOf(selected)
    .filter((part) => part.applicabilityFailReasons?.includes(PROMOTION_NOT_ACTIVE))
    .map(({ promotionId }) => toKey(promotionId ?? ''));
  // Say 5 is known, 8 is unknown and on two seats, and the selection reports 9 as not active: the
  // fetch asks for 8, once. A HIDDEN promotion is asked for even when it is known.
  const wanted = [selected, ...alternatives].flatMap(partsOf).flatMap((part): Id[] => {
    const { promotionId, promotionPosition } = part;
    if (!promotionId) return [];
    const isNew = !promotions.has(toKey(promotionId)) && !over.includes(toKey(promotionId));
    return isNew || promotionPosition === PromotionPosition.HIDDEN ? [promotionId] : [];
  });
  const promotionIds = [...new Set(wanted)];
  return promotionIds.length
    ? [...removals, PromotionActions.fetch({ performanceIds: [performanceId], promotionIds })]
    : removals;
}

const partsOf = (alternative: ReservationAlternative): Promoted[] => [
  ...alternative.seatReservations,
  alternative,
];

function removePromotion(
  { promotionId, applicabilityFailReasons = [] }: Promoted,
  performanceId: string,
): Action[] {
  if (!promotionId) return [];
  // Each reason is taken by itself, so two reasons can yield two actions. A promotion that is not
  // active is removed altogether, one with too many executions only for this performance; other
  // reasons yield nothing.
  return applicabilityFailReasons.flatMap((reason): Action[] => {
    switch (reason) {
      case PROMOTION_NOT_ACTIVE:
        return [PromotionActions.remove({ promotionId })];
      case TOO_MANY_EXECUTIONS_FOR_SEAT_LOAD:
      case TOO_MANY_PERFORMANCE_EXECUTIONS:
        return [PromotionActions.removePerformancePromotion({ promotionId, performanceId })];
      default:
        return [];
    }
  });
}
