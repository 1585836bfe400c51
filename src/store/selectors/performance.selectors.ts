/*
 * Finds single performances of an event and groups its performances by day. The selectors build on
 * the event item: `groupByDay` walks its performances once and passes each through `toDated`,
 * which adds the flags for seats and booking. An event that is not in the state yields an empty
 * map, no performance, and false for `isLoaded`.
 */
import { createSelector } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { DateTime } from 'luxon';
import { EventItem } from '../model/event';
import { SeatState } from '../model/event.enums';
import { Id, isSameId } from '../model/key';
import { DatedPerformance, Performance, PerformanceDay } from '../model/performance';
import { EventItemsSelectors } from './event-items.selectors';
import { memoizeByJson } from './memoize-by-json';

const selectPerformance = memoizeByJson((eventId: Id, performanceId: Id) =>
  createSelector(EventItemsSelectors.selectEventItem(eventId), (event) =>
    event?.relevantPerformances?.find(({ id }) => isSameId(id, performanceId)),
  ),
);

const toDated = (performance: Performance, event: EventItem): DatedPerformance => ({
  ...performance,
  isFull: performance.seatState === SeatState.FULL,
  isAlmostFull: performance.seatState === SeatState.LOW,
  isBookable:
    event.basicEventInfo.eventState === 'ACTIVE' &&
    performance.seatState !== SeatState.FULL &&
    performance.performanceState === 'OK' &&
    Date.parse(performance.presalesEnd ?? '') > Date.now(),
});

/** Days as the venue's clock has them, wherever the visitor is. */
function groupByDay(event?: EventItem): OrderedMap<number, PerformanceDay> {
  const days: PerformanceDay[] = [];
  const timeZoneId = event?.basicEventInfo.timeZoneId;
  // Lower than any date, so the first performance opens the first day.
  let endOfDay = -Infinity;
  for (const performance of event?.relevantPerformances ?? []) {
    // The offset in the string fixes the instant, and the zone only decides which day it falls on:
    // 23:30 at +02:00 is 22:30 in London. Without a zone id Luxon uses its default zone.
    const date = DateTime.fromISO(performance.date, { zone: timeZoneId });
    // Only the end of the latest day is compared, so the performances have to come in ascending
    // order. An earlier one would join the day that is open.
    if (date.toMillis() > endOfDay) {
      days.push({ id: days.length, performances: [], timeZoneId });
      endOfDay = date.endOf('day').toMillis();
    }
    days.at(-1)?.performances.push(toDated(performance, event as EventItem));
  }
  // The keys are the days' positions, 0, 1, 2 and so on, and the ordered map keeps that sequence.
  return OrderedMap(days.map((day) => [day.id, day]));
}

export const PerformanceSelectors = {
  selectPerformance,
  selectCombinedPerformances: memoizeByJson((eventId: Id) =>
    createSelector(EventItemsSelectors.selectEventItem(eventId), groupByDay),
  ),
  isLoaded: memoizeByJson((eventId: Id, performanceId: Id) =>
    createSelector(selectPerformance(eventId, performanceId), (performance) => !!performance),
  ),
};
