import { DateTime } from 'luxon';
import { WeekDay } from '../../store/format/date';
import { DayEntry, DayMarks, marksOf } from './day-marks';
import { CalendarView, dayKey, DayLimits, daysOfMonth, daysOfWeek, isDateDisabled } from './days';

interface Drawing {
  today: DateTime;
  view: CalendarView;
  firstDay: WeekDay;
  limits: DayLimits;
  highlights: Parameters<typeof marksOf>[1];
  entriesOf(key: string): DayEntry[] | undefined;
}

export interface CalendarDay {
  key: string;
  date: DateTime;
  name: string;
  count: number;
  isToday: boolean;
  isOutside: boolean;
  isDisabled: boolean;
  marks?: DayMarks;
}

/** The week or month around a date, ready to be drawn. */
export function drawPeriod(
  around: DateTime,
  { today, view, firstDay, limits, highlights, entriesOf }: Drawing,
): { title: string; days: CalendarDay[] } {
  const dates = view === 'week' ? daysOfWeek(around, firstDay) : daysOfMonth(around, firstDay);
  return {
    title: around.toFormat('LLLL yyyy'),
    days: dates.map((date) => {
      const key = dayKey(date);
      const entries = entriesOf(key) ?? [];
      return {
        key,
        date,
        name: date.toFormat('DDDD'),
        count: entries.length,
        isToday: key === dayKey(today),
        isOutside: !date.hasSame(around, 'month'),
        isDisabled: isDateDisabled(date, limits),
        marks: marksOf(entries, highlights),
      };
    }),
  };
}
