/*
 * Offers an appointment to the visitor's calendar. Callers ask mayWrite() first and then create().
 * In the shell the entry goes to the system's own form, while a browser saves an .ics file whose
 * text toCalendarFile builds. Both get the same Appointment, but each has its own notation for
 * times and the reminder.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform, platformName } from './runtime';
import { saveAs } from './save-as';

export interface Appointment {
  title: string;
  location: string;
  start: Date;
  end: Date;
  /** Minutes before the start. */
  reminder: number;
  url?: string;
}

/** The visitor's own calendar. */
export interface CalendarPlugin {
  /** Asks for the permission where it is missing. */
  mayWrite(): Promise<boolean>;
  /** Opens the form of a new entry; the visitor keeps it or not. */
  create(appointment: Appointment): Promise<void>;
}

export class BrowserCalendar implements CalendarPlugin {
  mayWrite(): Promise<boolean> {
    return Promise.resolve(true);
  }

  /** Every calendar program opens such a file. */
  create(appointment: Appointment): Promise<void> {
    // Percent-encoding keeps line breaks and signs such as "#" intact within the data address.
    const text = toCalendarFile(appointment);
    saveAs(
      `${appointment.title}.ics`,
      `data:text/calendar;charset=utf-8,${encodeURIComponent(text)}`,
    );
    return Promise.resolve();
  }
}

class NativeCalendar implements CalendarPlugin {
  /** Android asks in its own form. */
  async mayWrite(): Promise<boolean> {
    if (platformName() !== 'ios') return true;
    const { CapacitorCalendar, CalendarPermissionScope } =
      await import('@ebarooni/capacitor-calendar');
    const scope = CalendarPermissionScope.WRITE_CALENDAR;
    const { result } = await CapacitorCalendar.checkPermission({ scope });
    // The request follows only where the permission is not granted yet, and asks for write access
    // alone.
    if (result === 'granted') return true;
    return (await CapacitorCalendar.requestWriteOnlyCalendarAccess()).result === 'granted';
  }

  async create({ title, location, start, end, reminder, url }: Appointment): Promise<void> {
    const { CapacitorCalendar } = await import('@ebarooni/capacitor-calendar');
    // The plugin gets times as epoch milliseconds and alerts as minutes relative to the start,
    // hence the minus: a reminder of 30 becomes -30, which the file states as -PT30M.
    await CapacitorCalendar.createEventWithPrompt({
      title,
      location,
      startDate: start.getTime(),
      endDate: end.getTime(),
      alerts: [-reminder],
      url,
    });
  }
}

/**
 * UTC without separators or milliseconds: 2024-05-01T18:30:00.000Z becomes 20240501T183000Z.
 */
const toStamp = (date: Date): string => date.toISOString().replace(/[-:]|\.\d+/g, '');
/**
 * Backslashes, semicolons and commas are escaped before line breaks are replaced. In the other
 * order the backslash of each new "\n" would be doubled.
 */
const toText = (text: string): string =>
  text.replace(/[\\;,]/g, (sign) => `\\${sign}`).replace(/\r?\n/g, '\\n');

/** The format of RFC 5545. */
export const toCalendarFile = ({
  title,
  location,
  start,
  end,
  reminder,
  url,
}: Appointment): string =>
  [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Tickets//EN',
    'BEGIN:VEVENT',
    `UID:${toStamp(start)}-${encodeURIComponent(title)}`,
    `DTSTAMP:${toStamp(new Date())}`,
    `DTSTART:${toStamp(start)}`,
    `DTEND:${toStamp(end)}`,
    `SUMMARY:${toText(title)}`,
    `LOCATION:${toText(location)}`,
    ...(url ? [`URL:${url}`] : []),
    'BEGIN:VALARM',
    'ACTION:DISPLAY',
    `DESCRIPTION:${toText(title)}`,
    `TRIGGER:-PT${reminder}M`,
    'END:VALARM',
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ].join('\r\n');

export const CALENDAR_PLUGIN = new InjectionToken<CalendarPlugin>('CALENDAR_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeCalendar() : new BrowserCalendar()),
});
