/*
 * Checks how dates are written for a venue's zone, what happens with unreadable input, and the
 * first day of the week.
 */
import { DateTime, Settings } from 'luxon';
import { setCurrentLocale } from '../model/locale';
import { formatDate, formatDateIntl, formatWith, weekStartsOn } from './date';

describe('dates on the screen', () => {
  // Luxon's settings are global, so they are kept here and put back after each test.
  const { defaultZone, defaultLocale } = Settings;

  beforeEach(async () => {
    Settings.defaultZone = 'Europe/Vienna';
    await setCurrentLocale('en-US');
  });

  afterEach(() => {
    Settings.defaultZone = defaultZone;
    Settings.defaultLocale = defaultLocale;
  });

  it.each([
    ['at home', 'Europe/Vienna', '7:30 PM'],
    ['where clocks show the same', 'Europe/Berlin', '7:30 PM'],
    ['abroad', 'America/New_York', '1:30 PM EDT'],
    ['without a place', undefined, '7:30 PM'],
  ])('show the clock of the venue: %s', (_place, zone, time) => {
    // In May 17:30 UTC is 19:30 in Vienna and Berlin, so no zone is named; New York shows 13:30
    // and differs, so "EDT" follows.
    expect(formatDate('2031-05-03T17:30:00Z', zone, 't')).toBe(time);
  });

  it('show nothing instead of an unreadable date', () => {
    expect(formatDate('soon')).toBe('');
    expect(formatDate(null)).toBe('');
  });

  it('fall back to the shared format where the platform refuses the options', () => {
    const date = DateTime.fromISO('2031-05-03T17:30:00Z');
    // Intl throws a RangeError for an unknown month style, which leads into the fallback.
    const refused = { month: 'tiny' } as unknown as Intl.DateTimeFormatOptions;
    expect(formatDateIntl(date, refused)).toBe(formatWith(date, 'ff'));
  });

  it.each([
    ['en-US', 'SUNDAY'],
    ['en-GB', 'MONDAY'],
    ['de-AT', 'MONDAY'],
  ])('start the week of %s on %s', async (locale, day) => {
    await setCurrentLocale(locale);
    expect(weekStartsOn()).toBe(day);
  });
});
