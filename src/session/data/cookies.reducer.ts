/*
 * Holds the session cookies, restored from storage by initAction and replaced by later answers or
 * by setCookies. Both ways pass through withoutSpace, which drops values that aren't strings and
 * strips whitespace from the rest.
 */
import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { initAction } from '../../store/actions/init.actions';
import { SessionCookies } from '../../store/model/session';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecord, readStored } from '../../store/model/stored';
import { initialCookiesState } from '../../store/state/session.state';

/** Line breaks in a value would make an invalid header. */
const withoutSpace = (cookies: SessionCookies): SessionCookies =>
  Object.fromEntries(
    Object.entries(cookies)
      .filter(([, value]) => typeof value === 'string')
      .map(([name, value]) => [name, value.replace(/\s/g, '')]),
  );

export const cookiesReducer = createReducer(
  initialCookiesState,
  on(initAction, (state, stored) => {
    const cookies = readStored<SessionCookies>(stored[StorageKeys.KEY_COOKIES], isRecord);
    // Restoring doesn't set cookiesInitialized; that waits for requestCookiesSuccess or
    // setCookies, which set it even when they bring no cookies and the present ones stay.
    return cookies ? { ...state, fetching: false, cookies: withoutSpace(cookies) } : state;
  }),
  on(AuthActions.requestCookiesSuccess, CookiesActions.setCookies, (state, { cookies }) => ({
    ...state,
    cookies: cookies ? withoutSpace(cookies) : state.cookies,
    cookiesInitialized: true,
  })),
);
