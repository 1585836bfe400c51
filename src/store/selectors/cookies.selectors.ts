import { createSelector } from '@ngrx/store';
import { AuthHeader, CookieName } from '../model/account.enums';
import { RootState } from '../state/root.state';

const selectSlice = (state: RootState) => state.cookies;
const selectCookies = createSelector(selectSlice, ({ cookies }) => cookies);

export const CookiesSelectors = {
  cookiesInitialized: createSelector(selectSlice, ({ cookiesInitialized }) => cookiesInitialized),
  selectCookies,
  /** Both headers, or none: half a session is no session. */
  selectAuthenticationHeaders: createSelector(
    selectCookies,
    (cookies): Partial<Record<AuthHeader, string>> => {
      const session = cookies[CookieName.LUMTRA_COOKIE];
      const remembered = cookies[CookieName.SECURITY_REMEMBER_ME_COOKIE];
      if (!session || !remembered) return {};
      return {
        [AuthHeader.LMAUTHSE]: remembered.replace(/\s/g, ''),
        [AuthHeader.LMAUTHSI]: session.replace(/\s/g, ''),
      };
    },
  ),
};
