/*
 * Carries the cookies of the session into the store.
 */
import { createAction, props } from '@ngrx/store';
import { SessionCookies } from '../model/session';

export const CookiesActions = {
  setCookies: createAction('[Cookies] Set Cookies', props<{ cookies: SessionCookies }>()),
};
