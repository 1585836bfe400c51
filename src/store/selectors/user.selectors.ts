/*
 * Reads the user slice of the root state through memoized selectors that hand out what is stored.
 * The push setting builds on the device selector, so a change elsewhere in the slice does not have
 * it worked out again.
 */
import { createSelector } from '@ngrx/store';
import { platformName } from '../../device/plugins/runtime';
import { PushSetting } from '../model/account.enums';
import { RootState } from '../state/root.state';

const selectSlice = (state: RootState) => state.user;
const selectUserDevice = createSelector(selectSlice, ({ device }) => device);

export const UserSelectors = {
  verifiedEmailRequired: createSelector(selectSlice, (user) => user.verifiedEmailRequired),
  selectPrivacySettings: createSelector(selectSlice, (user) => user.privacySettings),
  updatingProfilePicture: createSelector(selectSlice, (user) => user.updatingProfilePicture),
  updatingProfile: createSelector(selectSlice, (user) => user.updatingProfile),
  selectFoundArtists: createSelector(selectSlice, (user) => user.artistSearchResult),
  selectFavouriteArtists: createSelector(selectSlice, (user) => user.favouriteArtists),
  fetchingArtists: createSelector(selectSlice, (user) => user.fetchingArtists),
  fetchedArtistsAtLeastOnce: createSelector(selectSlice, (user) => user.fetchedArtistsAtLeastOnce),
  selectUserDevice,
  /** Android allows push until it is refused, iOS refuses until it is allowed. */
  selectPushSetting: createSelector(selectUserDevice, (device) => {
    // The platform is not an input of the selector: it is read when the projector runs, at first
    // and after the device object has changed.
    switch (platformName()) {
      case 'ios':
        return device?.pushSetting === PushSetting.Allowed;
      case 'android':
        // A missing device or setting gives true here, while the iOS case gives false for it.
        return device?.pushSetting !== PushSetting.Denied;
      default:
        return undefined;
    }
  }),
};
