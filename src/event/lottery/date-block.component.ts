/*
 * Gives one date to two date displays, which differ only in their format: LLLL writes out the
 * month, and d gives the day as a plain number. Both get the same time zone, so that month and day
 * cannot come from two different calendar days.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DateDisplayComponent } from '../../ui/date-display/date-display.component';

/** A leaf of a calendar: the month, and the day below it. */
@Component({
  selector: 'nv-date-block',
  template: `
    <nv-date-display
      class="month"
      hideTimeZoneInfo
      format="LLLL"
      [date]="date()"
      [timeZoneId]="timeZoneId()"
    />
    <nv-date-display
      class="day"
      hideTimeZoneInfo
      format="d"
      [date]="date()"
      [timeZoneId]="timeZoneId()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-direction: column;
      align-items: center;
      width: 5.5rem;
    }

    .month {
      font: var(--nv-type-label);
      font-weight: 600;
      letter-spacing: 0.04em;
      text-transform: uppercase;
    }

    .day {
      font: var(--nv-type-display);
    }
  `,
  imports: [DateDisplayComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateBlockComponent {
  readonly date = input.required<string>();
  /**
   * Decides both lines near midnight: 2031-05-31T23:30:00Z is June 1 in Berlin, but still May 31
   * in New York.
   */
  readonly timeZoneId = input<string>();
}
