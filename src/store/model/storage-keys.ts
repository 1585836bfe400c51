/** Every name under which the app keeps something on the device. */
export const StorageKeys = {
  KEY_COOKIES: 'cookies',
  KEY_USER: 'user',
  KEY_SELECTED_REGION: 'selectedRegion',
  KEY_AVAILABLE_REGIONS: 'availableRegions',
  KEY_SEARCH_RESULTS: 'searchResults',
  KEY_ARCHIVE_ORDERITEMLIST_LEGACY: 'archiveOrderItemList',
  KEY_ARCHIVE_ORDERITEMLIST: 'archiveOrderItemListv2',
  KEY_CURRENT_ORDERITEMLIST: 'currentOrderItemList',
  KEY_ORDER_OWNER: 'orderOwner',
  KEY_TOKEN_CLIENT_TOKEN: 'tokenClientToken',
  KEY_TOKEN_EMAIL: 'tokenEmail',
  KEY_TOKEN_STATE: 'tokenState',
  KEY_HOME: 'home',
  KEY_FOLLOWED_LINK: 'followedLink',
  KEY_CURRENT_VIEW: 'currentView',
  KEY_CURRENT_VIEW_DATA: 'currentViewData',
  KEY_NO_PACKAGE_PROMPTS: 'noPackagePrompts',
  KEY_ORDER_REMINDER: 'orderReminder',
  KEY_RESERVED_VOUCHERS: 'reservedVouchers',
  KEY_LANGUAGE: 'userSetLanguage',
  KEY_IN_APP_REVIEW: 'inAppReview',
  KEY_APP_TRACKING_TRANSPARENCY: 'alreadyAskedForAppTracking',
  KEY_LOCAL_NOTIFICATION: 'localNotification',
  KEY_NEVER_ASK_FOR_PUSH: 'neverAskForPush',
} as const;

/** Set once the onboarding is finished. */
export const INTRO_SHOWN = 'intro-shown';
