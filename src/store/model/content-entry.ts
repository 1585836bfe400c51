import { EventItem } from './event';
import { HostItem } from './host';
import { QueryItem } from './query-item';

/** What a content group holds: records of one kind. */
export type ContentEntry = EventItem | HostItem | QueryItem;

type Entry = object | null | undefined;

export const isHostItem = (entry: Entry): entry is HostItem => has(entry, 'hostBasicInfo');
export const isEventItem = (entry: Entry): entry is EventItem => has(entry, 'basicEventInfo');
export const isQueryItem = (entry: Entry): entry is QueryItem =>
  (entry as QueryItem | null | undefined)?.uri === '/queryitem/client';
export const queryItemListsEvents = (entry: Entry): boolean =>
  (entry as QueryItem | null | undefined)?.queryUri === '/events';
export const isPerformanceQuery = (query: Entry): query is { performanceId: unknown } =>
  !!query && 'performanceId' in query;

const has = (entry: Entry, field: string): boolean =>
  !!(entry as Record<string, unknown> | null | undefined)?.[field];

export const comparePriority = (a: { priority?: number }, b: { priority?: number }): number =>
  (b.priority || 0) - (a.priority || 0);

/** The higher priority first; everything without one in a new order each time. */
export function sortByPriority<T extends { priority?: number }>(
  entries: readonly T[],
  random: () => number = Math.random,
): T[] {
  const mixed = entries
    .map((entry) => ({ entry, place: random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ entry }) => entry);
  const ranked = mixed.filter(({ priority }) => priority).sort(comparePriority);
  return mixed.map((entry) => (entry.priority ? (ranked.shift() ?? entry) : entry));
}
