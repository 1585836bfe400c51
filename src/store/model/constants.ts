/** Tickets for one performance when the event's partner sets no limit. */
export const maxTicketsInCart = 6;

/** Sectors of a layered seat plan that stay visible at the same time. */
export const MAX_SECTORS = 4;

/** Days of a calendar list that load at once. */
export const CALENDARSTEPS = 31;

/** Page size of event lists. */
export const EVENTLOADLIMIT = 24;

/** Keys of per-day maps. */
export const DATEFORMAT_KEY = 'ddMMyyyy';
