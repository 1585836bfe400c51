/*
 * Parses an ISO date for templates. A missing or empty one gives undefined, an unreadable one an
 * invalid DateTime.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { DateTime, DateTimeOptions } from 'luxon';

@Pipe({ name: 'dateTimeFromIso' })
export class DateTimeFromIsoPipe implements PipeTransform {
  transform(date: string | null | undefined, options?: DateTimeOptions): DateTime | undefined {
    return date ? DateTime.fromISO(date, options) : undefined;
  }
}
