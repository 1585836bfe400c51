import { InjectionToken, WritableSignal } from '@angular/core';
import { ZendeskSupportFormType } from './account.enums';
import {
  CalendarListEventItemComponentType,
  EAttendingType,
  EventItemComponentType,
  GroupHeaderDisplayType,
  HostItemComponentType,
  InterstitialType,
} from './content.enums';
import { FilterCategory, SeatState } from './event.enums';
import { ETicketWalletType } from './payment.enums';

/** Fixed when the app is built. */
export interface Environment {
  production: boolean;
  ENV: string;
  /** The ticketing server; ends in "/api". */
  BASE_API_URL: string;
  /** Its text files; ends in "/www". */
  BASE_WWW_URL: string;
  /** The key of the edition. */
  SALESCHANNEL: string;
  VERSION: string;
  /** A text: "false" is not a preview build. */
  SIMULATOR: string;
  /** The page of the editing tool that a preview build may talk to. */
  PREVIEW_ORIGIN?: string;
}

/** What one edition switches: the file assets/config/config.<key>.json. */
export interface EditionConfig {
  AppName: string;
  websiteUrl: string;
  legalName: string;
  TC_LINK: string;
  PARTNER_TC_LINK?: string;
  DEEPLINK_URL: string;
  SUPPORT_MAIL: string;
  ROLLBAR_KEY?: string;
  GOOGLE_MAPS_KEY?: string;
  META?: {
    lambdaEndpoint: string;
    facebookAppId?: string;
    advancedFacebookStoriesSharing?: boolean;
    advancedInstagramStoriesSharing?: boolean;
  };
  payment: {
    stripeKey?: string;
    paypalClientId?: string;
    /** Where the card processor's hosted fields come from. */
    payoneScript?: string;
    merchantIdentifier?: string;
    merchantName?: string;
    countryCode?: string;
  };
  /** The outside service that checks who somebody is. */
  identity?: {
    /** A fixed version of its library; anything with another hash is not run. */
    sheerIdScript: string;
    sheerIdScriptHash: string;
    sheerIdStylesheet: string;
    sheerIdStylesheetHash: string;
    /** Where its forms are; "/verify/…" follows. */
    sheerIdUrl: string;
  };
  LANGUAGE: {
    SUPPORTED_LANGUAGES: string[];
    DEFAULT_LANGUAGE: string;
  };
  ZENDESK?: {
    forms?: ZendeskSupportFormType[];
    SUBDOMAIN?: string;
    /** Where the help desk is, if not at the account's own address. */
    URL?: string;
    METADATA_TICKET_FIELD_ID?: string;
    ADDITIONAL_INFORMATION_TICKET_FIELD_ID?: string;
  };
  APP_CONFIG: AppConfig;
}

/** The one configuration record: the build, the edition, and whether this is a preview. */
export interface SalesChannelConfig extends Environment, EditionConfig {
  simulator: boolean;
}

export const SALESCHANNEL_CONFIG = new InjectionToken<WritableSignal<SalesChannelConfig>>(
  'SALESCHANNEL_CONFIG',
);

export interface AppConfig {
  tabs: Record<string, TabEntry>;
  dictionaries: Record<string, string[]>;
  queryItemGroups: { home: number; hosts: number; community: number };
  shareTargets: string[];
  pages: PagesConfig;
  icons?: Record<string, string>;
  components?: {
    tabbarHeader?: { showSearch?: boolean };
    calendar?: { highlightLottery?: boolean; highlightPromotions?: 'dot' | 'tagLabel' | 'both' };
    calendarEventItem?: { tagDisplayMode?: 'performance' | 'event' };
  };
  directives?: { dynamicHeader?: { enabled?: boolean } };
  /** Platform looks for single controls; without one the platform's own. */
  mode?: {
    cardMode?: PlatformMode;
    popoverMode?: PlatformMode;
    radioMode?: PlatformMode;
    subscriptionDocumentRadioMode?: PlatformMode;
  };
  /** Switches the onboarding on, also when it is empty or only true. */
  onboarding?: OnboardingSlide[] | boolean;
  font?: string;
  wishlist?: boolean;
  favouriteArtists?: boolean;
  launchAppStoreReview?: boolean;
  showAppTrackingTransparencyPopup?: boolean;
  performanceSeatStateIndicator?: SeatState[];
  attendingIndicator?: { type: EAttendingType; lowerLimit: number };
  wishlistIndicator?: { type: EAttendingType; lowerLimit: number };
  externalTicketWallet?: { type: ETicketWalletType };
  fundedByLogos?: string[];
  hideCreditPurchase?: boolean;
  hideCreditRedemption?: boolean;
  playStoreLink?: string;
  appStoreLink?: string;
  /** The page of the music service that plays a list by its id. */
  idagioPlayerLink?: string;
  /** The site that has a picture of every video. */
  videoPicturesLink?: string;
  /** The player that it lends to other pages. A path alone is the page's own server. */
  videoPlayerLink?: string;
  /** Where the video vendor tells of its videos, and where its players come from. */
  brightcovePlaybackLink?: string;
  brightcovePlayerLink?: string;
  mapOptions?: {
    center: MapPoint;
    clusterImage?: string;
    restriction?: {
      latLngBounds: { north: number; south: number; east: number; west: number };
    };
  };
  appBackground?: { svgs: string[]; colors: [string, string][] };
}

export type PlatformMode = 'ios' | 'md';

export interface MapPoint {
  lat: number;
  lng: number;
}

export interface TabEntry {
  tab: string;
  icon: string;
  /** Shown instead of `icon` while the tab is open. */
  iconActive?: string;
  labelKey: string;
}

export interface OnboardingSlide {
  headerImage?: string;
  title?: string;
  subtitle?: string;
  text?: string;
  mockupPhone?: string;
  mockupTablet?: string;
}

export interface TabsButtonConfig {
  width?: 'full' | 'auto';
  tabBarLocation?: 'top' | 'bottom';
  alwaysShowTabBar?: boolean;
  justifyContent?: string;
}

export type ContentItemComponentName =
  | EventItemComponentType
  | HostItemComponentType
  | InterstitialType
  | CalendarListEventItemComponentType;

/** Card and size of a content item, in pixels. */
export interface ContentItemConfig {
  name: ContentItemComponentName;
  width?: number;
  height?: number;
  /** Height of the picture for a width of 1. */
  ratio?: number;
  /** Columns of 12 in a category list. */
  categoryListGrid?: number;
  imageHeight?: number;
}

export interface PasswordPolicy {
  minLength?: number;
  maxLength?: number;
  lowercaseCharacterRule?: number;
  uppercaseCharacterRule?: number;
  digitCharacterRule?: number;
  specialCharacterRule?: number;
}

export interface PagesConfig {
  dynamicContentPage: {
    styles: {
      gap?: number;
      groupHeaderDisplayType?: GroupHeaderDisplayType;
      hideArrowForwardIcon?: boolean;
      hideEventsTotalCount?: boolean;
    };
    legacyQueryItemFallback: InterstitialType;
    legacyCategoryListGrid?: number;
    contentItems: {
      event?: ContentItemConfig;
      host?: ContentItemConfig;
      calendarListEventItem?: ContentItemConfig;
      queryItem?: Partial<Record<InterstitialType, ContentItemConfig>>;
    };
    additionalTabComponent?: string;
    tabsButtonConfig?: TabsButtonConfig;
  };
  orderOverview: {
    contentOrderItemType: 'orderItem' | 'orderItemHollin';
    tabsButtonConfig?: TabsButtonConfig;
  };
  accountPage?: { hideTickets?: boolean };
  calendarPage?: { filterCategories?: FilterCategory[]; dateFormat?: string };
  eventList?: { config?: ContentItemConfig; styles?: { grid?: number } };
  favouritesList?: { showFriendsWishlist?: boolean };
  home?: { showWelcomeTextAndRegionSelection?: boolean; showSearchFooter?: boolean };
  host?: { tabsButtonConfig?: TabsButtonConfig };
  loginPage?: {
    populateNameFromEmail?: boolean;
    validators?: PasswordPolicy;
    salutations?: string[];
    showNewsletterOptIn?: boolean;
    newsletterMappedToField?: string;
    showAdditionalMessage?: boolean;
  };
  messages?: { tabsButtonConfig?: TabsButtonConfig };
  myEvents?: { tabsButtonConfig?: TabsButtonConfig };
  paymentPage?: {
    stripeFontSrc?: string;
    showCartTitle?: boolean;
    officialPaymentPartner?: { image: string };
    hideCartConfiguration?: boolean;
    explicitTermsAndConditionsApproval?: boolean;
    hidePartnerNewsletter?: boolean;
    showForeignChargeNotice?: boolean;
    progressBar?: { hideIcons?: boolean };
  };
  performancePage?: { tabsButtonConfig?: TabsButtonConfig };
  profile?: { hidePasswordChange?: boolean };
  reservationContextMenu?: { icon?: string; mergeTicketCategoriesWithSameName?: boolean };
  search?: { showHostName?: boolean };
  seatplan?: {
    hideSeatTypes?: boolean;
    overrideSeatColor?: string;
    seatColorSelected?: string;
    otherSeatTypes?: {
      wheelchair?: boolean;
      wheelchairCompanion?: boolean;
      partialView?: boolean;
      armrest?: boolean;
    };
    filteredSeatOpacity?: number;
  };
  settings?: {
    notifications?: {
      hide?: boolean;
      marketingNeedsTrackingApproval?: boolean;
      hideNewsletter?: boolean;
      hidePushNotifications?: boolean;
      hideOperationalMessagesSettingMail?: boolean;
      hideOperationalMessagesSettingPush?: boolean;
      hideServiceMessagesSettingMail?: boolean;
      hideServiceMessagesSettingPush?: boolean;
      hideMarketingMessagesSettingMail?: boolean;
      hideMarketingMessagesSettingPush?: boolean;
    };
    privacy?: { hide?: boolean; hideRequiredData?: boolean; hideTracking?: boolean };
  };
  ticketPage?: { columnsToDisplay?: string[] };
}
