import { DateTime, DateTimeFormatOptions } from 'luxon';
import { currentLocale } from '../model/locale';

/** A pattern such as "DDDD, t", or what the platform's own formatter takes. */
export type DateFormat = string | DateTimeFormatOptions;

export enum WeekDay {
  MONDAY = 'MONDAY',
  SUNDAY = 'SUNDAY',
}

/** The first day of a calendar's weeks. */
export const weekStartsOn = (): WeekDay =>
  currentLocale() === 'en-US' ? WeekDay.SUNDAY : WeekDay.MONDAY;

/** No zone and "system" both stand for the zone of the device. */
export const parseInZone = (date: string, zone?: string): DateTime =>
  DateTime.fromISO(date, { zone });

export const formatWith = (date: DateTime, format: DateFormat): string =>
  typeof format === 'string' ? date.toFormat(format) : date.toLocaleString(format);

/** "CET" or "CEST": the platform takes its time to say which, and each card of a list asks. */
const zoneNames = new Map<string, string>();

function nameZone(date: DateTime): string {
  const key = `${date.zoneName} ${date.offset} ${date.locale}`;
  const name = zoneNames.get(key) ?? date.toFormat('ZZZZ');
  zoneNames.set(key, name);
  return name;
}

/** The zone is named where the visitor's clock differs on that day. */
export function formatWithZone(date: DateTime, format: DateFormat): string {
  const isHere = typeof format !== 'string' || date.offset === date.toLocal().offset;
  return isHere ? formatWith(date, format) : `${formatWith(date, format)} ${nameZone(date)}`;
}

/** A date on the clock of its place. */
export function formatDate(
  date: string | DateTime | null | undefined,
  zone?: string,
  pattern = 'ff',
): string {
  const moment = typeof date === 'string' ? parseInZone(date, zone) : date;
  return moment?.isValid ? formatWithZone(moment, pattern) : '';
}

/** A date on the visitor's own clock. */
export function formatDateIntl(
  date: DateTime,
  options: Intl.DateTimeFormatOptions = {
    month: 'short',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
  },
): string {
  try {
    return new Intl.DateTimeFormat(date.locale ?? undefined, options).format(date.toJSDate());
  } catch {
    // Older web views know fewer options.
    return date.toFormat('ff');
  }
}
