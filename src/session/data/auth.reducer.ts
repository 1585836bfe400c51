/*
 * Holds the user of the session. initAction restores the user from storage, persistLogin replaces
 * the whole user, and later profile answers are merged over what is there. userInitialized turns
 * true on a login or on restored cookies, whether or not a user was found.
 */
import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { initAction } from '../../store/actions/init.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecord, readStored } from '../../store/model/stored';
import { User } from '../../store/model/user';
import { AuthState, initialAuthState } from '../../store/state/session.state';

/**
 * Without a user the same state object comes back, so a late picture answer neither creates a
 * half-filled user nor notifies selectors.
 */
const withPicture = (state: AuthState, profilePicture: User['profilePicture']): AuthState =>
  state.user ? { ...state, user: { ...state.user, profilePicture } } : state;

export const authReducer = createReducer(
  initialAuthState,
  on(initAction, (state, stored): AuthState => {
    // Damaged text or anything that isn't a record yields no user, and the state stays as it was.
    const user = readStored<User>(stored[StorageKeys.KEY_USER], isRecord);
    return user ? { ...state, user } : state;
  }),
  on(AuthActions.persistLogin, (state, { user }) => ({ ...state, user })),
  // The stored session brings its user with it: no other comes in this run.
  on(AuthActions.loginSuccess, CookiesActions.setCookies, (state) => ({
    ...state,
    userInitialized: true,
  })),
  // The customer record has an id of its own.
  on(
    ProfileActions.fetchProfileSuccess,
    ProfileActions.updateProfileSuccess,
    (state, { user }) => ({
      ...state,
      user: { ...state.user, ...user, id: state.user?.id ?? user.id },
    }),
  ),
  on(ProfileActions.updateProfilePictureSuccess, (state, { src }) => withPicture(state, { src })),
  on(ProfileActions.deleteProfilePictureSuccess, (state) => withPicture(state, undefined)),
);
