/*
 * Defines the actions of a session, from the cookies and the login by token or registration to the
 * logout and the deletion of the account. Account deletion and customer sync each have a request,
 * a success and an error action. The errors keep the whole HttpErrorResponse, so a handler can
 * still read the status.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { CookieResponse, TokenUserRegistration } from '../model/session';
import { User } from '../model/user';

/**
 * logout() and resetAndReloadApp() can be called with nothing or with an empty object: both give
 * `isSessionOver: false`, and only an explicit true says otherwise. requestCookiesSuccess spreads
 * the response, so its fields lie directly on the action and not under a `response` key.
 */
export const AuthActions = {
  requestCookies: createAction('[Auth] Request Cookies'),
  requestCookiesSuccess: createAction(
    '[Auth] Request Cookies Success',
    (response: CookieResponse) => ({ ...response }),
  ),
  tokenLogin: createAction(
    '[Auth] Token Login',
    props<{
      secureToken: string;
      clientToken: string;
      userEmail: string;
      /** Where the link leads. The app starts there when it brings another person. */
      target?: string;
    }>(),
  ),
  loginSuccess: createAction('[Auth] Login Success'),
  loginExistingUserSuccess: createAction(
    '[Auth] Login Existing User Success',
    props<{ user: User }>(),
  ),
  /** Also when the server has ended the session: nobody has left then. */
  logout: createAction('[Auth] Logout', ({ isSessionOver = false } = {}) => ({ isSessionOver })),
  registerTokenUser: createAction(
    '[Auth] Register Token User',
    props<{ user: TokenUserRegistration }>(),
  ),
  registerSuccess: createAction('[Auth] Register Success'),
  resetAfterAuth: createAction('[Auth] Reset After Auth'),
  removeTokenData: createAction('[Auth] Remove Token Data'),
  apiError: createAction('[Auth] API Error', props<{ action: string; error: HttpErrorResponse }>()),
  persistLogin: createAction('[Auth] Persist Login', props<{ user?: User }>()),
  deleteUserAccount: createAction('[Auth] Delete User Account'),
  deleteUserAccountSuccess: createAction('[Auth] Delete User Account Success'),
  deleteUserAccountError: createAction(
    '[Auth] Delete User Account Error',
    props<{ error: HttpErrorResponse }>(),
  ),
  resetAndReloadApp: createAction(
    '[Auth] Reset and Reload App',
    ({ isSessionOver = false } = {}) => ({ isSessionOver }),
  ),
  customerSync: createAction('[Auth] Customer Sync'),
  customerSyncSuccess: createAction('[Auth] Customer Sync Success'),
  customerSyncError: createAction(
    '[Auth] Customer Sync Error',
    props<{ error: HttpErrorResponse }>(),
  ),
};
