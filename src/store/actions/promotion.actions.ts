import { createAction, props } from '@ngrx/store';
import { Id } from '../model/key';
import { PerformancePromotion } from '../model/promotion';

export const PromotionActions = {
  fetchPerformancePromotionSuccess: createAction(
    '[Promotion] Fetch Performance-Promotion Success',
    props<{ performancePromotion: PerformancePromotion }>(),
  ),
  remove: createAction('[Promotion] Remove', props<{ promotionId: Id }>()),
  removePerformancePromotion: createAction(
    '[Promotion] Remove Performance-Promotion',
    props<{ promotionId: Id; performanceId: Id }>(),
  ),
  fetch: createAction(
    '[Promotion] Fetch',
    props<{ performanceIds: string[]; promotionIds: Id[] }>(),
  ),
};
