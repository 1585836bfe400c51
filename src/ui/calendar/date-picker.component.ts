import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { DateTime } from 'luxon';
import { toCalendarEntry } from '../../store/model/calendar-entry';
import { EventItem } from '../../store/model/event';
import { CalendarComponent } from './calendar.component';
import { DayEntry } from './day-marks';
import { dayKey } from './days';

/** A month to choose one day from, with a mark on those that have events. */
@Component({
  selector: 'nv-date-picker',
  template: `
    <nv-calendar
      initialView="month"
      [performancesPerDay]="perDay()"
      [initialDate]="initialDate()"
      [disabledBeforeDate]="initialDate()"
      disablePreviousMonth
      [shiftDate]="false"
      (nvNextMonth)="nvGoToNextMonth.emit()"
      (nvSelectDate)="nvSelectDate.emit($event[0])"
    />
  `,
  imports: [CalendarComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatePickerComponent {
  /** Each with its day: the calendar list has them ready. */
  readonly highlightedDates = input.required<readonly (EventItem & { date?: string })[]>();
  readonly nvGoToNextMonth = output();
  readonly nvSelectDate = output<DateTime>();

  private readonly days = computed(() =>
    this.highlightedDates().map((event) => ({
      event,
      day: DateTime.fromISO(event.date ?? '', { zone: event.basicEventInfo.timeZoneId ?? 'utc' }),
    })),
  );
  protected readonly perDay = computed(() => {
    const perDay = new Map<string, DayEntry[]>();
    for (const { event, day } of this.days()) {
      const key = dayKey(day);
      perDay.set(key, [...(perDay.get(key) ?? []), toCalendarEntry(event)]);
    }
    return perDay;
  });
  /** The first list that has any days decides; what loads later leaves the visitor where they are. */
  protected readonly initialDate = linkedSignal<DateTime | undefined, DateTime>({
    source: () => this.days()[0]?.day,
    computation: (first, previous) =>
      previous?.source ? previous.value : (first ?? DateTime.now()),
  });
}
