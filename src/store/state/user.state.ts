/*
 * Describes the slices for the user's profile, regions, legal texts, friends and permissions, each
 * with its starting value. Lists from the server are kept in ordered maps, which allow a lookup by
 * key and still keep their order.
 */
import { Map, OrderedMap } from 'immutable';
import { EventItem } from '../model/event';
import { Friend, Permission } from '../model/friend';
import { Faq } from '../model/legal';
import { Region } from '../model/region';
import { Device, PrivacySettings } from '../model/user';

export interface UserState {
  /**
   * While this is absent, selectPushSetting gives false on iOS and true on Android.
   */
  device?: Device;
  privacySettings?: PrivacySettings;
  verifiedEmailRequired: boolean;
  updatingProfilePicture: boolean;
  updatingProfile: boolean;
  artistSearchResult: { name: string; favourite: boolean }[];
  fetchingArtists: boolean;
  /**
   * The search result is an empty array at the start as well, so its being empty does not by
   * itself mean that nothing was found.
   */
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
/**
 * All the texts are optional, so the empty object is a complete state.
 */
export const initialSaleschannelState: SaleschannelState = {};

export interface FriendsState {
  fetching: boolean;
  /** In the order of the server, like the others. */
  approvedFriends: OrderedMap<string, Friend>;
  /**
   * Setting a key that is already there keeps the entry in its place; a new key goes to the end.
   */
  invitedFriends: OrderedMap<string, Friend>;
  invitedByFriends: OrderedMap<string, Friend>;
  wishlists: Map<string, EventItem[]>;
}
export const initialFriendsState: FriendsState = {
  fetching: false,
  approvedFriends: OrderedMap(),
  invitedFriends: OrderedMap(),
  invitedByFriends: OrderedMap(),
  wishlists: Map(),
};

export interface PermissionState {
  fetching: boolean;
  /** In the order of the server. */
  permissions: OrderedMap<string, Permission>;
}
export const initialPermissionState: PermissionState = {
  fetching: false,
  permissions: OrderedMap(),
};
