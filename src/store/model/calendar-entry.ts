import { DateTime } from 'luxon';
import { EventItem } from './event';
import { SeatState } from './event.enums';

/** An event as the calendar shows it: one performance on one day. */
export interface CalendarEntry {
  eventItem: EventItem;
  title: string;
  imgSrc: string;
  hostName?: string;
  regionName?: string;
  eventId: number;
  performanceId?: string;
  startTime: DateTime;
  endTime: DateTime;
  seatState?: SeatState;
  timeZoneId?: string;
}

export function toCalendarEntry(eventItem: EventItem): CalendarEntry {
  const { basicEventInfo: info, selectedPerformance: performance } = eventItem;
  const startTime = DateTime.fromISO(performance?.date ?? '', { zone: info.timeZoneId });
  return {
    eventItem,
    title: info.name,
    imgSrc: info.largeFull?.src || info.full?.src || 'assets/images/event/default_event_item.jpg',
    hostName: info.hostName,
    regionName: info.regionName,
    eventId: eventItem.id,
    performanceId: performance?.id,
    startTime,
    endTime: startTime,
    seatState: performance?.seatState,
    timeZoneId: info.timeZoneId,
  };
}
