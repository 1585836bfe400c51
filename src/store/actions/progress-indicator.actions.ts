import { createAction, props } from '@ngrx/store';
import { ProgressStep } from '../model/package';

export const ProgressIndicatorActions = {
  init: createAction(
    '[Progress Indicator] Init',
    props<{ bubbles: ProgressStep[]; activeIndex: number }>(),
  ),
  update: createAction('[Progress Indicator] Update', props<{ activeIndex: number }>()),
  toggleHeader: createAction('[Progress Indicator] Toggle Header', props<{ show: boolean }>()),
};
