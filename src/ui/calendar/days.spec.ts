import { DateTime } from 'luxon';
import { WeekDay } from '../../store/format/date';
import { DayLimits, daysOfMonth, daysOfWeek, isDateDisabled } from './days';

const day = (date: string) => DateTime.fromISO(date);

describe('days of a calendar', () => {
  it.each([
    ['2027-02-10', WeekDay.MONDAY, '2027-02-01', 35],
    ['2027-01-10', WeekDay.MONDAY, '2026-12-28', 42],
    ['2027-08-10', WeekDay.MONDAY, '2027-07-26', 42],
    // The first is a Sunday.
    ['2027-08-10', WeekDay.SUNDAY, '2027-08-01', 42],
  ])('of the month around %s begin with a %s', (date, firstDay, first, count) => {
    const days = daysOfMonth(day(date), firstDay);
    expect([days[0].toISODate(), days.length]).toEqual([first, count]);
  });

  it.each([
    ['2027-01-10', WeekDay.MONDAY, '2027-01-04'],
    ['2027-01-10', WeekDay.SUNDAY, '2027-01-10'],
    ['2027-01-09', WeekDay.SUNDAY, '2027-01-03'],
  ])('of the week of %s begin with a %s', (date, firstDay, first) => {
    expect(daysOfWeek(day(date), firstDay)[0].toISODate()).toBe(first);
  });

  it.each<[string, DayLimits, boolean]>([
    ['2027-01-09', { disabledBeforeDate: day('2027-01-10') }, false],
    ['2027-01-08', { disabledBeforeDate: day('2027-01-10') }, true],
    ['2027-01-12', { disabledAfterDate: day('2027-01-10') }, true],
    ['2027-01-09', { availableDates: [day('2027-01-10')] }, true],
    ['2027-01-10', { availableDates: [day('2027-01-10T19:00')] }, false],
    ['2027-01-10', { disabledDates: [day('2027-01-10T19:00')] }, true],
    ['2027-01-10', { disabledDays: [10] }, true],
    ['2027-01-10', {}, false],
  ])('%s under %o cannot be chosen: %s', (date, limits, expected) => {
    expect(isDateDisabled(day(date), limits)).toBe(expected);
  });
});
