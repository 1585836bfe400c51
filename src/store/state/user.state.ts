import { Map } from 'immutable';
import { EventItem } from '../model/event';
import { Friend, Permission } from '../model/friend';
import { Faq } from '../model/legal';
import { Region } from '../model/region';
import { Device, PrivacySettings } from '../model/user';

export interface UserState {
  device?: Device;
  privacySettings?: PrivacySettings;
  verifiedEmailRequired: boolean;
  updatingProfilePicture: boolean;
  updatingProfile: boolean;
  artistSearchResult: { name: string; favourite: boolean }[];
  fetchingArtists: boolean;
  fetchedArtistsAtLeastOnce: boolean;
  favouriteArtists: string[];
}
export const initialUserState: UserState = {
  verifiedEmailRequired: false,
  updatingProfilePicture: false,
  updatingProfile: false,
  artistSearchResult: [],
  fetchingArtists: false,
  fetchedArtistsAtLeastOnce: false,
  favouriteArtists: [],
};

export interface RegionsState {
  fetching: boolean;
  selectedRegion?: Region;
  availableRegions: Region[];
}
export const initialRegionsState: RegionsState = { fetching: false, availableRegions: [] };

export interface SaleschannelState {
  /** HTML, like the privacy policy and the answers. */
  termsAndConditions?: string;
  privacyPolicy?: string;
  faqs?: Faq[];
}
export const initialSaleschannelState: SaleschannelState = {};

export interface FriendsState {
  fetching: boolean;
  approvedFriends: Map<string, Friend>;
  invitedFriends: Map<string, Friend>;
  invitedByFriends: Map<string, Friend>;
  wishlists: Map<string, EventItem[]>;
}
export const initialFriendsState: FriendsState = {
  fetching: false,
  approvedFriends: Map(),
  invitedFriends: Map(),
  invitedByFriends: Map(),
  wishlists: Map(),
};

export interface PermissionState {
  fetching: boolean;
  permissions: Map<string, Permission>;
}
export const initialPermissionState: PermissionState = { fetching: false, permissions: Map() };
