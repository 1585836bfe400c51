/*
 * Turns one performance of an event into the flat record that a calendar row reads, and sorts such
 * records into days. The records of a single event are made here, those of a list by
 * toCalendarEntry. CalendarItem joins both kinds, and `performance` tells them apart, as it is
 * typed undefined on those of a list. Grouping takes either kind, since it reads nothing but
 * `startTime`.
 */
import { DateTime } from 'luxon';
import { toCalendarEntry } from '../../store/model/calendar-entry';
import { EventItem } from '../../store/model/event';
import { SeatState } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { dayKey } from '../../ui/calendar/days';
import { isPerformanceBookable, isPerformanceFull } from '../data/performance-rules';

/**
 * In milliseconds, 5,400,000 in all, as Luxon's plus() takes a bare number. It steps in for a
 * missing length and, because of the `||`, for a length of 0.
 */
const USUAL_LENGTH = 90 * 60_000;

/** One evening of an event, as its own calendar lists it. */
export function convertPerformanceToCalendarItem(event: EventItem, performance: Performance) {
  const { basicEventInfo: info, additionalEventInfo } = event;
  // The zone of the event sets clock and day, not that of the device: 19:30+02:00 stays 19:30 in
  // Europe/Berlin on any phone.
  const startTime = DateTime.fromISO(performance.date, { zone: info.timeZoneId });
  return {
    eventItem: { ...event, selectedPerformance: performance },
    performance,
    title: info.name,
    eventId: info.id,
    performanceId: performance.id,
    startTime,
    endTime: startTime.plus(performance.durationInMs || USUAL_LENGTH),
    seatState: performance.seatState,
    isPerformanceBookable: isPerformanceBookable(performance),
    isPerformanceFull: isPerformanceFull(performance),
    isPerformanceAlmostFull: performance.seatState === SeatState.LOW,
    isEventPurchasable:
      !!additionalEventInfo?.purchasable || !!additionalEventInfo?.purchasableEvents?.length,
    externalLink: additionalEventInfo?.externalLink,
    timeZoneId: info.timeZoneId,
    preOrderAvailableForCustomer: performance.preOrderAvailableForCustomer,
    activePreOrder: !!performance.activePreOrder,
  };
}

/** An event of a list, or one of the evenings of a single event. */
export type CalendarItem =
  | ReturnType<typeof convertPerformanceToCalendarItem>
  | (ReturnType<typeof toCalendarEntry> & { performance?: undefined });

/** By the day on which they begin, on the clock of their place. */
export function groupByDay(items: readonly CalendarItem[]): Map<string, CalendarItem[]> {
  // A Map keeps the order of insertion, so days and the items within them follow the order of the
  // input. Nothing is sorted here.
  const days = new Map<string, CalendarItem[]>();
  for (const item of items) {
    const key = dayKey(item.startTime);
    const day = days.get(key);
    if (day) day.push(item);
    else days.set(key, [item]);
  }
  return days;
}
