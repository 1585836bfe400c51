/*
 * Offers formatDate to templates, with its optional zone and pattern.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { formatDate } from './date';

@Pipe({ name: 'dateDisplay' })
export class DateDisplayPipe implements PipeTransform {
  readonly transform = formatDate;
}
