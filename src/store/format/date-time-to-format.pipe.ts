/*
 * Formats a DateTime for templates; a missing or invalid one gives undefined, not Luxon's text for
 * invalid dates.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { DateTime } from 'luxon';
import { DateFormat, formatWith } from './date';

@Pipe({ name: 'dateTimeToFormat' })
export class DateTimeToFormatPipe implements PipeTransform {
  transform(date: DateTime | null | undefined, format: DateFormat): string | undefined {
    return date?.isValid ? formatWith(date, format) : undefined;
  }
}
