/*
 * Checks through the real selector that performances are grouped by the calendar day at the venue.
 * `daysOf` puts a single event into the reducers' initial state, runs `selectCombinedPerformances`
 * and returns the performance ids day by day. Each date string doubles as the performance's id, so
 * the expected lists can be written with the dates themselves.
 */
import { combineReducers } from '@ngrx/store';
import { Map } from 'immutable';
import { Settings } from 'luxon';
import { EventItem } from '../model/event';
import { rootReducers } from '../root/root.reducers';
import { PerformanceSelectors } from './performance.selectors';

const initial = combineReducers(rootReducers)(undefined, { type: '' });

describe('performances of an event', () => {
  const { defaultZone } = Settings;
  // Luxon's default zone is global, so a zone set in one test would carry over into the next
  // without this reset.
  afterEach(() => (Settings.defaultZone = defaultZone));

  const daysOf = (timeZoneId: string, ...dates: string[]) => {
    const event: EventItem = {
      id: 7,
      basicEventInfo: { id: 7, name: 'Faust', timeZoneId },
      relevantPerformances: dates.map((date) => ({ id: date, date })),
    };
    const state = {
      ...initial,
      eventItems: { ...initial.eventItems, events: Map({ '7': event }) },
    };
    const days = PerformanceSelectors.selectCombinedPerformances('7')(state);
    return days.toArray().map(([, { performances }]) => performances.map(({ id }) => id));
  };

  const matinee = '2031-05-03T11:00:00+02:00';
  const evening = '2031-05-03T23:30:00+02:00';
  const night = '2031-05-04T00:30:00+02:00';

  it.each(['Europe/Vienna', 'Asia/Tokyo', 'America/Los_Angeles'])(
    'are listed by the day of the venue for a visitor in %s',
    (home) => {
      Settings.defaultZone = home;
      const days = daysOf('Europe/Vienna', matinee, evening, night);
      // Midnight in Vienna falls between 23:30 and 00:30, so the night performance opens a second
      // day whatever zone the visitor has.
      expect(days).toEqual([[matinee, evening], [night]]);
    },
  );

  it('follow the clock of a venue abroad', () => {
    Settings.defaultZone = 'Europe/Vienna';
    // London is an hour behind: the two start at 22:30 and 23:30 on 3 May there, hence one day.
    expect(daysOf('Europe/London', evening, night)).toEqual([[evening, night]]);
    // 25 hours, and still one day.
    const autumn = ['2031-10-26T00:10:00+02:00', '2031-10-26T23:50:00+01:00'];
    expect(daysOf('Europe/Vienna', ...autumn)).toEqual([autumn]);
  });
});
