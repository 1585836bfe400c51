/*
 * Turns a date, a zone and a format into text that follows the inputs. print() gives the text or
 * undefined, and value keeps its last text in the second case. A string is read in the given zone,
 * while a DateTime is printed without regard to timeZoneId.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  linkedSignal,
} from '@angular/core';
import { DateTime } from 'luxon';
import { DateFormat, formatWith, formatWithZone, parseInZone } from '../../store/format/date';

/** A date on the clock of its place. The zone is named where the visitor's clock differs. */
@Component({
  selector: 'nv-date-display',
  template: '{{ value() }}',
  host: { '[style.white-space]': "lineBreak() ? 'pre-line' : null" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateDisplayComponent {
  readonly date = input<string | DateTime | null>();
  readonly format = input<DateFormat>('EEE');
  readonly timeZoneId = input<string>();
  readonly hideTimeZoneInfo = input(false, { transform: booleanAttribute });
  /**
   * "Saturday, 23 January" breaks after the comma: pre-line on the host shows the new line and
   * drops the space behind it.
   */
  readonly lineBreak = input(false, { transform: booleanAttribute });
  /** Without a date to show, the one shown before stays. */
  protected readonly value = linkedSignal<string | undefined, string | undefined>({
    source: () => this.print(),
    computation: (text, previous) => text ?? previous?.value,
  });

  private print(): string | undefined {
    const date = this.date();
    const moment = typeof date === 'string' ? parseInZone(date, this.timeZoneId()) : date;
    // Covers null, undefined and a date that can't be read, such as "soon".
    if (!moment?.isValid) return undefined;
    const print = this.hideTimeZoneInfo() ? formatWith : formatWithZone;
    const text = print(moment, this.format());
    return this.lineBreak() ? text.replaceAll(',', ',\n') : text;
  }
}
