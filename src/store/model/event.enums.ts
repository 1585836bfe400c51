export enum SeatState {
  ENOUGH = 'ENOUGH',
  LOW = 'LOW',
  FULL = 'FULL',
  IRRELEVANT = 'IRRELEVANT',
}

export enum SeatplanType {
  SIMPLE = 'SIMPLE',
  COMPLEX = 'LAYERED',
}

export enum EPerformanceComponents {
  IMAGES = 'IMAGES',
  OVERVIEW = 'OVERVIEW',
  PACKAGES = 'PACKAGES',
  DATES_CONTAINER = 'DATES_CONTAINER',
  PRICELIST = 'PRICELIST',
  CAST = 'CAST',
  PRESSREVIEW = 'PRESSREVIEW',
  RATING = 'RATING',
  LINKED_EVENTS = 'LINKED_EVENTS',
  MAP = 'MAP',
  PERFORMANCE_COMMENT = 'PERFORMANCE_COMMENT',
  PLAYLIST = 'PLAYLIST',
  SHARE = 'SHARE',
}

export enum EEventProgramType {
  Issuu = 'ISSUU',
}

export enum PlaylistType {
  URL = 'URL',
  IDAGIO = 'IDAGIO',
}

export enum PerformanceAlertType {
  PromoAvailable = 'PROMO_AVAILABLE',
  SeatAvailable = 'SEAT_AVAILABLE',
}

export enum EPreOrderStatus {
  New = 'NEW',
  InProgress = 'IN_PROGRESS',
  WaitingForUser = 'WAITING_FOR_USER',
  Cancelled = 'CANCELLED',
  Completed = 'COMPLETED',
  NotExecutable = 'NOT_EXECUTABLE',
  NoReaction = 'NO_REACTION',
  Failed = 'FAILED',
}

export enum ESpecialSubscription {
  RequiredSubscription = 'REQUIRED_SUBSCRIPTION',
  PresaleSubscription = 'PRESALE_SUBSCRIPTION',
}

export enum FilterCategory {
  Host = 'HOST',
  Genre = 'GENRE',
  Promotion = 'PROMOTION',
  EventName = 'EVENT_NAME',
}

export enum EventFilterContext {
  CALENDAR = 'CALENDAR',
  SEARCH = 'SEARCH',
}
