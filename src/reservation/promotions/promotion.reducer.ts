import { createReducer, on } from '@ngrx/store';
import { OrderedMap, Set } from 'immutable';
import { PromotionActions } from '../../store/actions/promotion.actions';
import { Id, isSameId, toKey } from '../../store/model/key';
import {
  PerformancePromotion,
  PerformancePromotionEvent,
  PerformancePromotionQuota,
  PerformancePromotionTicketCategory,
  PromotionRelation,
} from '../../store/model/promotion';
import { initialPromotionState, PromotionState } from '../../store/state/booking.state';

export const promotionReducer = createReducer(
  initialPromotionState,
  on(PromotionActions.fetchPerformancePromotionSuccess, (state, { performancePromotion }) =>
    mergePromotions(state, toPromotionState(performancePromotion)),
  ),
  on(PromotionActions.removePerformancePromotion, (state, { promotionId, performanceId }) => ({
    ...state,
    performancePromotionEvent: state.performancePromotionEvent.filterNot(
      (relation) => isOf(relation, promotionId) && isSameId(relation.a, performanceId),
    ),
  })),
  on(PromotionActions.remove, (state, { promotionId }) => ({
    ...state,
    promotions: state.promotions.delete(toKey(promotionId)),
    performancePromotionEvent: state.performancePromotionEvent.filterNot((relation) =>
      isOf(relation, promotionId),
    ),
    performancePromotionTicketCategory: state.performancePromotionTicketCategory.filterNot(
      (relation) => isOf(relation, promotionId),
    ),
  })),
);

const isOf = ({ b }: PromotionRelation, promotionId: Id): boolean => isSameId(b, promotionId);

const toPromotionState = ({
  promotions = {},
  performancePromotionEvent = [],
  performancePromotionTicketCategory = [],
  performancePromotionQuota = [],
}: PerformancePromotion): PromotionState => ({
  promotions: OrderedMap(promotions),
  performancePromotionEvent: Set(performancePromotionEvent.map(PerformancePromotionEvent)),
  performancePromotionTicketCategory: Set(
    performancePromotionTicketCategory.map(PerformancePromotionTicketCategory),
  ),
  performancePromotionQuota: Set(performancePromotionQuota.map(PerformancePromotionQuota)),
});

/** Adds to what is known: an answer speaks of the performances it was asked about, no others. */
const mergePromotions = (known: PromotionState, received: PromotionState): PromotionState => ({
  promotions: known.promotions.merge(received.promotions),
  performancePromotionEvent: known.performancePromotionEvent.union(
    received.performancePromotionEvent,
  ),
  performancePromotionTicketCategory: known.performancePromotionTicketCategory.union(
    received.performancePromotionTicketCategory,
  ),
  performancePromotionQuota: known.performancePromotionQuota.union(
    received.performancePromotionQuota,
  ),
});
