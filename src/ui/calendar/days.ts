import { DateTime } from 'luxon';
import { WeekDay } from '../../store/format/date';
import { DATEFORMAT_KEY } from '../../store/model/constants';

export type CalendarView = 'week' | 'month';

/** Under which a day's entries are kept. */
export const dayKey = (date: DateTime): string => date.toFormat(DATEFORMAT_KEY);

const startOfWeek = (date: DateTime, firstDay: WeekDay): DateTime =>
  firstDay === WeekDay.MONDAY
    ? date.startOf('week')
    : date.startOf('day').minus({ days: date.weekday % 7 });

const daysFrom = (first: DateTime, count: number): DateTime[] =>
  Array.from({ length: count }, (_, days) => first.plus({ days }));

export const daysOfWeek = (date: DateTime, firstDay: WeekDay): DateTime[] =>
  daysFrom(startOfWeek(date, firstDay), 7);

/** Whole weeks, and one more where there is room: the page below seldom moves. */
export function daysOfMonth(date: DateTime, firstDay: WeekDay): DateTime[] {
  const first = startOfWeek(date.startOf('month'), firstDay);
  const last = startOfWeek(date.endOf('month'), firstDay);
  const weeks = Math.round(last.diff(first, 'weeks').weeks) + 1;
  return daysFrom(first, 7 * Math.min(weeks + 1, 6));
}

/** What may be chosen. */
export interface DayLimits {
  disabled?: boolean;
  availableDates?: readonly DateTime[];
  disabledDates?: readonly DateTime[];
  disabledBeforeDate?: DateTime;
  disabledAfterDate?: DateTime;
  /** Days of the month. */
  disabledDays?: readonly number[];
}

const holds = (dates: readonly DateTime[], day: DateTime): boolean =>
  dates.some((date) => dayKey(date) === dayKey(day));

export function isDateDisabled(day: DateTime, limits: DayLimits): boolean {
  const { availableDates = [], disabledDates = [], disabledDays = [] } = limits;
  const { disabledBeforeDate, disabledAfterDate } = limits;
  return (
    !!limits.disabled ||
    (availableDates.length > 0 && !holds(availableDates, day)) ||
    holds(disabledDates, day) ||
    (!!disabledBeforeDate && day < disabledBeforeDate.minus({ days: 1 })) ||
    (!!disabledAfterDate && day > disabledAfterDate.plus({ days: 1 })) ||
    disabledDays.includes(day.day)
  );
}

/** Whether a date lies in the week or month that is shown: then there is no way past it. */
export const isInPeriod = (date: DateTime, shown: DateTime, view: CalendarView): boolean =>
  date.startOf(view).equals(shown.startOf(view));
