export enum ActionType {
  NoAction = 'NOACTION',
  EventAction = 'EVENTACTION',
  FavouriteAction = 'FAVOURITEACTION',
  PerformanceAction = 'PERFORMANCEACTION',
  HostAction = 'HOSTACTION',
  QueryItemAction = 'QUERYITEMACTION',
  FlexiAction = 'FLEXIACTION',
  SubscriptionAction = 'SUBSCRIPTIONACTION',
  PackageAction = 'PACKAGEACTION',
  InAppComponent = 'INAPPCOMPONENT',
  CalendarListEventAction = 'CALENDARLISTEVENTACTION',
  ExternalRoute = 'EXTERNALROUTE',
}

export enum InAppComponentType {
  FriendList = 'FRIENDLIST',
  FavouriteEvents = 'FAVOURITEEVENTS',
  FavouriteArtists = 'FAVOURITEARTISTS',
  SubscriptionVisualisation = 'SUBSCRIPTION_VISUALISATION',
}

export enum InterstitialType {
  QueryItemFull = 'FULL',
  QueryItemHalf = 'HALF',
  QueryItemArticle = 'ARTICLE',
  QueryItemHostCard = 'HOSTCARD',
  QueryItemTextOver = 'TEXTOVER',
  QueryItemTextOutside = 'TEXTOUTSIDE',
  QueryItemStacked = 'STACKED',
  QueryItemSalutation = 'SALUTATION',
  QueryItemText = 'TEXT',
}

export enum EventItemComponentType {
  EventItemTextInside = 'EventItemTextInside',
  EventItemTextOutside = 'EventItemTextOutside',
  EventItemFullSize = 'EventItemFullSize',
  EventItemTextOver = 'EventItemTextOver',
  EventItemHollin = 'EventItemHollin',
}

export enum HostItemComponentType {
  HostItemTextInside = 'HostItemTextInside',
  HostItemTextOutside = 'HostItemTextOutside',
}

export enum CalendarListEventItemComponentType {
  CalendarListEventItemHollin = 'CalendarListEventItemHollin',
  CalendarListEventItemTarsk = 'CalendarListEventItemTarsk',
  CalendarListEventItemFask = 'CalendarListEventItemFask',
}

export enum ContentItemTypes {
  HostItem = 'host',
  EventItem = 'event',
  QueryItem = 'queryItem',
  CalendarListEventItem = 'calendarListEventItem',
}

export enum GroupHeaderDisplayType {
  Left = 'LEFT',
  Top = 'TOP',
  TopSimple = 'TOP_SIMPLE',
}

export enum EAttendingType {
  General = 'GENERAL',
  Friends = 'FRIENDS',
}

export enum ImageDimensionType {
  Srce = 'SRCE',
  Full = 'FULL',
  Map = 'MAP',
  Host = 'HOST',
}

export enum LoadingState {
  INIT = 'INIT',
  LOADING = 'LOADING',
  LOADED = 'LOADED',
}
