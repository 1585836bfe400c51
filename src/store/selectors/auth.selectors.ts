import { createSelector } from '@ngrx/store';
import { RoleType } from '../model/account.enums';
import { RootState } from '../state/root.state';
import { CookiesSelectors } from './cookies.selectors';

const selectSlice = (state: RootState) => state.auth;
const selectUser = createSelector(selectSlice, ({ user }) => user);
const authenticated = createSelector(selectUser, (user) => user?.authenticated);

export const AuthSelectors = {
  selectUser,
  authenticated,
  selectUserId: createSelector(selectUser, (user) => user?.id),
  selectUserEmail: createSelector(selectUser, (user) => user?.email),
  isAdmin: createSelector(
    selectUser,
    (user) =>
      user?.roles?.some(({ type }) => [RoleType.Admin, RoleType.SuperAdmin].includes(type)) ??
      false,
  ),
  selectUserInitialized: createSelector(selectSlice, ({ userInitialized }) => userInitialized),
  selectInitialized: createSelector(
    CookiesSelectors.cookiesInitialized,
    authenticated,
    (hasSession, isLoggedIn) => hasSession && !!isLoggedIn,
  ),
};
