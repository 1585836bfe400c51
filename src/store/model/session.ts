import { CookieName, TokenStates } from './account.enums';
import { ImageDimensionType } from './content.enums';
import { Region } from './region';
import { Device, PrivacySettings, User } from './user';

export type SessionCookies = Partial<Record<CookieName, string>>;

export const hasCookies = (cookies: SessionCookies): boolean =>
  Object.values(cookies).some((value) => !!value);

/** What the server decides for the edition. */
export interface SessionConfig {
  availableImageDimensionTypes: ImageDimension[];
  availableRegions: Region[];
  referralActive: boolean;
  verifiedEmailRequired: boolean;
  showAppInbox: boolean;
}

export interface ImageDimension {
  imageType: ImageDimensionType;
  width: number;
  height: number;
}

/** The answer that opens a session. */
export interface CookieResponse {
  cookies?: SessionCookies;
  user?: User;
  config?: Partial<SessionConfig>;
  availableRegions?: Region[];
  device?: Device;
}

/** The device and the app, as every session request describes them. */
export interface ContextInfo {
  device_model: string;
  device_platform: string;
  device_uuid: string;
  device_version: string;
  navigator_userAgent: string;
  location_protocol: string;
  window_innerHeight: number;
  window_innerWidth: number;
  locale_preferredlanguage: string;
  salesChannel: string;
  appContainerVersion?: number;
}

export interface TokenState {
  tokenState: TokenStates;
  clientToken?: string;
}

export interface Credentials {
  email: string;
  password: string;
}

export interface TokenUserRegistration extends Credentials {
  firstname: string;
  lastname: string;
}

/** A visitor who registers; without a password when the server asks for none. */
export interface Registration extends Omit<TokenUserRegistration, 'password'> {
  password?: string;
  salutation?: User['salutation'];
  privacySettings?: Partial<PrivacySettings>;
}
