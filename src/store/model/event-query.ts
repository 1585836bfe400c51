import { DateTime } from 'luxon';
import { EVENTLOADLIMIT } from './constants';
import { EventFilterContext } from './event.enums';
import { Id } from './key';
import { QueryData } from './query-item';

/** What an event list asks for. */
export interface EventFilter {
  offset: number;
  limit?: number;
  dateFrom?: string;
  dateUntil?: string;
  hostId?: Id | null;
  hostIds?: Id[];
  eventIds?: (Id | Id[])[];
  promotionTagLabels?: string[];
  regions?: number[];
  /** False also finds what lies outside the visitor's own region. */
  applyuserregion?: boolean;
  context?: EventFilterContext;
  keywords?: string | string[];
  stretchDates?: boolean;
  allPerformances?: boolean;
  additional?: boolean;
}

/** What a venue list asks for. */
export interface HostFilter {
  offset: number;
  limit?: number;
  basic?: boolean;
  additional?: boolean;
  hostId?: Id | null;
  regions?: number[];
}

/** A list request: a filter, or the ready parameters and address of a query item. */
export interface ListQueryOptions {
  eventFilter?: EventFilter;
  hostFilter?: HostFilter;
  queryData?: QueryData;
  queryUri?: string;
  defaultUri: string;
}

/** Asks for one event, and for one of its performances when that is known. */
export class PerformanceRequest {
  performanceId?: Id;
  eventId?: Id;
  basic?: boolean;
  additional?: boolean;
  details?: boolean;
  performanceinfo?: boolean;
  recommendationImpact?: boolean;
  includeHiddenPromotions?: boolean;

  constructor(readonly salesChannelKey: string) {}

  setDefaultForSinglePerformance(): void {
    this.basic = true;
    this.additional = true;
    this.details = true;
    this.performanceinfo = true;
    this.includeHiddenPromotions = true;
  }
}

export const defaultEventListQuery = (now = DateTime.now()): EventFilter => ({
  offset: 0,
  limit: EVENTLOADLIMIT,
  dateFrom: now.toISO(),
  dateUntil: now.plus({ days: 1000 }).toISO(),
  stretchDates: false,
  additional: true,
});

export const defaultCalendarQuery = (now = DateTime.now()): EventFilter => ({
  offset: 0,
  limit: 1000,
  dateFrom: now.toISO(),
  dateUntil: now.plus({ months: 1 }).endOf('month').toISO(),
  allPerformances: true,
  stretchDates: true,
  additional: true,
});

export const defaultHostQuery = (): HostFilter => ({
  offset: 0,
  limit: 1000,
  basic: true,
  additional: true,
  hostId: null,
  regions: [],
});

/** Calendar days from one date to the other. Days that have passed count as today. */
export function normalizeDateRange(dateFrom?: string, dateUntil?: string): number | null {
  if (!dateFrom || !dateUntil) return null;
  const today = DateTime.now().startOf('day');
  const [from, until] = [dateFrom, dateUntil].map((date) => {
    const day = DateTime.fromISO(date).startOf('day');
    return day < today ? today : day;
  });
  // A day has 23 hours when the clocks change: it counts whole.
  const days = Math.abs(Math.round(until.diff(from, 'days').days));
  return Number.isNaN(days) ? null : days;
}

export function buildEventSearchQuery(filter: EventFilter, recommendationImpact = false) {
  const durationDays = normalizeDateRange(filter.dateFrom, filter.dateUntil);
  return {
    basic: true,
    sortByDate: true,
    ...(durationDays !== null && { durationDays }),
    ...(filter.keywords?.length && { keywords: filter.keywords }),
    ...(filter.hostId && { hostId: filter.hostId }),
    ...(filter.stretchDates && { stretchDates: true }),
    ...(filter.allPerformances && { allPerformances: true }),
    ...(filter.additional && { additional: true }),
    recommendationImpact,
  };
}

export const buildHostQuery = ({ basic, additional, hostId }: HostFilter) => ({
  basic,
  additional,
  ...(hostId && { hostId }),
});
