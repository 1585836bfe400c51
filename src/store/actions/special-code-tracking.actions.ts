import { HttpErrorResponse } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';

export const SpecialCodeTrackingActions = {
  addSuccess: createAction('[Tracking] Add Specialcode Success', props<{ specialCode: string }>()),
  addError: createAction(
    '[Tracking] Add Specialcode Error',
    props<{ error: HttpErrorResponse; specialCode: string }>(),
  ),
};
