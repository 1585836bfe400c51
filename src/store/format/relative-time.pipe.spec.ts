/*
 * Checks the wording of past times in German and English, with a fixed "now".
 */
import { Settings } from 'luxon';
import { RelativeTimePipe } from './relative-time.pipe';

describe('a time seen from now', () => {
  afterEach(() => (Settings.defaultLocale = 'de-DE'));

  // 9:00 on the day before is 25 hours ago, so "yesterday"; 18:00 is only 16 hours ago. 23:00 two
  // dates back is 35 hours, so "1 day ago". The time 20 seconds ahead counts as now.
  it.each([
    ['2027-01-13T09:59:58', 'vor 2 Sekunden', '2 seconds ago'],
    ['2027-01-13T10:00:20', 'jetzt', 'now'],
    ['2027-01-13T09:35:00', 'vor 25 Minuten', '25 minutes ago'],
    ['2027-01-12T18:00:00', 'vor 16 Stunden', '16 hours ago'],
    ['2027-01-12T09:00:00', 'gestern', 'yesterday'],
    ['2027-01-11T23:00:00', 'vor 1 Tag', '1 day ago'],
    ['2026-12-28T10:00:00', 'vor 16 Tagen', '16 days ago'],
    [null, '', ''],
    ['soon', '', ''],
  ])('%s is %s', (date, german, english) => {
    const now = Date.parse('2027-01-13T10:00:00');
    Settings.defaultLocale = 'de-DE';
    expect(new RelativeTimePipe().transform(date, now)).toBe(german);
    Settings.defaultLocale = 'en-GB';
    expect(new RelativeTimePipe().transform(date, now)).toBe(english);
  });
});
