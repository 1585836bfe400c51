/*
 * Defines the actions for loading the credits and for choosing among them. The list comes whole,
 * while toggle and select name one credit by its id.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { Credit } from '../model/credit';
import { Id } from '../model/key';

export const CreditsActions = {
  fetch: createAction('[Credits] Fetch'),
  fetchSuccess: createAction('[Credits] Fetch Success', props<{ credits: Credit[] }>()),
  fetchError: createAction('[Credits] Fetch Error', props<{ error: HttpErrorResponse }>()),
  toggle: createAction('[Credits] Toggle', props<{ id: Id }>()),
  select: createAction('[Credits] Select', props<{ id: Id }>()),
};
