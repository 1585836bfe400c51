/*
 * Describes the slices for login, cookies, app configuration, deep link and app update, with their
 * starting values. Flags beside the data tell a value that is still missing from one that is
 * really absent.
 */
import { AppUpdate, AppUpdateConfig } from '../model/app-update';
import { DeepLinkData } from '../model/deep-link';
import { SessionConfig, SessionCookies } from '../model/session';
import { User } from '../model/user';

export interface AuthState {
  user?: User;
  /**
   * The user is absent at the start too, so a missing user means something only together with this
   * flag.
   */
  userInitialized: boolean;
}
export const initialAuthState: AuthState = { userInitialized: false };

export interface CookiesState {
  fetching: boolean;
  cookies: SessionCookies;
  /** This run has a session, from the server or, offline, the stored one. */
  cookiesInitialized: boolean;
}
export const initialCookiesState: CookiesState = {
  fetching: false,
  cookies: {},
  cookiesInitialized: false,
};

export interface AppState {
  introFinished: boolean;
  config: SessionConfig;
}
/**
 * The configuration is filled in from the start, with empty lists and flags set to false, so
 * readers need no check for a missing one.
 */
export const initialAppState: AppState = {
  introFinished: false,
  config: {
    availableImageDimensionTypes: [],
    availableRegions: [],
    referralActive: false,
    verifiedEmailRequired: false,
    showAppInbox: false,
  },
};

export interface DeepLinkState {
  deepLinkData?: DeepLinkData;
  /** The visitor has chosen a region since the link came. */
  hasNewerRegion?: boolean;
}
export const initialDeepLinkState: DeepLinkState = {};

export interface AppUpdateState {
  config?: AppUpdateConfig;
  update?: AppUpdate;
}
export const initialAppUpdateState: AppUpdateState = {};
