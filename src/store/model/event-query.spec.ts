import { Settings } from 'luxon';
import { buildEventSearchQuery, defaultCalendarQuery } from './event-query';

describe('the query of an event list', () => {
  const { defaultZone } = Settings;

  beforeEach(() => {
    Settings.defaultZone = 'Europe/Vienna';
    vi.useFakeTimers({ now: Date.parse('2031-03-10T12:00:00+01:00') });
  });

  afterEach(() => {
    Settings.defaultZone = defaultZone;
    vi.useRealTimers();
  });

  it.each([
    ['from midnight to midnight', '2031-03-12T10:00', '2031-03-14T09:00', 2],
    ['from today when the start has passed', '2031-03-01T10:00', '2031-03-12T09:00', 2],
    ['nothing that has passed', '2031-03-01T10:00', '2031-03-05T09:00', 0],
    ['the short day when the clocks change', '2031-03-29T00:00', '2031-03-31T00:00', 2],
    ['no days without an end', '2031-03-12T10:00', undefined, undefined],
    ['no days without a start', undefined, '2031-03-12T10:00', undefined],
    ['no days from an unreadable date', 'soon', '2031-03-12T10:00', undefined],
  ])('counts %s', (_what, dateFrom, dateUntil, durationDays) => {
    const query = buildEventSearchQuery({ offset: 0, dateFrom, dateUntil });
    expect(query).toEqual({
      basic: true,
      sortByDate: true,
      recommendationImpact: false,
      ...(durationDays !== undefined && { durationDays }),
    });
  });

  it('asks for the whole next month in the calendar', () => {
    const { dateFrom, dateUntil } = defaultCalendarQuery();
    expect([dateFrom, dateUntil]).toEqual([
      '2031-03-10T12:00:00.000+01:00',
      '2031-04-30T23:59:59.999+02:00',
    ]);
  });
});
