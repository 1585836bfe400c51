/*
 * Turns the answers and requests around the session, the profile and the artists into the next
 * user state, as pure functions that copy the state instead of changing it. Favourites exist twice
 * in that state: as a list of names and as a mark on every search hit. Adding and removing
 * therefore go through one helper that writes both. Requests for the profile, its picture and the
 * artist search raise a flag, which their success and their error both lower.
 */
import { createReducer, on } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { initialUserState, UserState } from '../../store/state/user.state';

/** The hits of the artist search show which of them are favourites. */
const withFavourites = (state: UserState, favouriteArtists: string[]): UserState => ({
  ...state,
  favouriteArtists,
  artistSearchResult: state.artistSearchResult.map(({ name }) => ({
    name,
    favourite: favouriteArtists.includes(name),
  })),
});

/**
 * A Set keeps the first place of a name and drops repeats: Ada, Bo plus Bo stays Ada, Bo, while
 * plus Cleo it ends with Cleo.
 */
const addTo = (favourites: string[], names: string[]): string[] => [
  ...new Set([...favourites, ...names]),
];
/**
 * Names that are not in the list have no effect, and the order of the remaining ones is kept.
 */
const removeFrom = (favourites: string[], names: string[]): string[] =>
  favourites.filter((name) => !names.includes(name));

/**
 * Session data is replaced, not merged: a missing device or user clears the old value, and
 * verifiedEmailRequired is true for nothing but a literal true. The settings successes likewise
 * put their privacySettings in place of the whole former object. A missing artists list means
 * empty when favourites or hits are fetched, but after an add or a removal it leaves the current
 * favourites as they are. A name put back after a failed removal goes to the end of the list.
 */
export const userReducer = createReducer(
  initialUserState,
  on(AuthActions.requestCookiesSuccess, (state, { config, device }) => ({
    ...state,
    device,
    verifiedEmailRequired: config?.verifiedEmailRequired === true,
  })),
  on(ProfileActions.fetchDeviceSuccess, (state, { device }) => ({ ...state, device })),

  on(AuthActions.persistLogin, (state, { user }) => ({
    ...state,
    privacySettings: user?.privacySettings,
  })),
  on(
    ProfileActions.fetchPrivacySettingsSuccess,
    ProfileActions.updateTrackingSettingsSuccess,
    ProfileActions.updatePushSettingsSuccess,
    ProfileActions.updateEmailSettingsSuccess,
    (state, { privacySettings }) => ({ ...state, privacySettings }),
  ),

  on(ProfileActions.updateProfile, (state) => ({ ...state, updatingProfile: true })),
  on(ProfileActions.updateProfileSuccess, ProfileActions.updateProfileError, (state) => ({
    ...state,
    updatingProfile: false,
  })),
  on(ProfileActions.updateProfilePicture, (state) => ({ ...state, updatingProfilePicture: true })),
  on(
    ProfileActions.updateProfilePictureSuccess,
    ProfileActions.updateProfilePictureError,
    (state) => ({ ...state, updatingProfilePicture: false }),
  ),

  on(ProfileActions.searchArtist, (state) => ({ ...state, fetchingArtists: true })),
  on(ProfileActions.searchArtistSuccess, (state, { artists }) => ({
    ...state,
    artistSearchResult: (artists ?? []).map((name) => ({
      name,
      favourite: state.favouriteArtists.includes(name),
    })),
    fetchingArtists: false,
    fetchedArtistsAtLeastOnce: true,
  })),
  on(ProfileActions.searchArtistError, (state) => ({ ...state, fetchingArtists: false })),
  on(ProfileActions.clearArtistSearch, (state) => ({
    ...state,
    artistSearchResult: [],
    fetchingArtists: false,
    fetchedArtistsAtLeastOnce: false,
  })),

  on(ProfileActions.fetchFavouriteArtistsSuccess, (state, { artists }) => ({
    ...state,
    favouriteArtists: artists ?? [],
  })),
  // A heart answers at once. The server's list has the last word; a failure takes the change back.
  on(ProfileActions.addArtist, (state, { name }) =>
    withFavourites(state, addTo(state.favouriteArtists, [name])),
  ),
  on(ProfileActions.removeArtist, (state, { name }) =>
    withFavourites(state, removeFrom(state.favouriteArtists, [name])),
  ),
  on(ProfileActions.addArtistSuccess, ProfileActions.removeArtistSuccess, (state, { artists }) =>
    withFavourites(state, artists ?? state.favouriteArtists),
  ),
  on(ProfileActions.addArtistError, (state, { names }) =>
    withFavourites(state, removeFrom(state.favouriteArtists, names)),
  ),
  on(ProfileActions.removeArtistError, (state, { names }) =>
    withFavourites(state, addTo(state.favouriteArtists, names)),
  ),
);
