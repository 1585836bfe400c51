import { Pipe, PipeTransform } from '@angular/core';
import { TimelineEntry } from '../model/event';

@Pipe({ name: 'sortTimelineData' })
export class SortTimelineDataPipe implements PipeTransform {
  transform(entries: readonly TimelineEntry[]): TimelineEntry[] {
    return [...entries].sort((a, b) => a.orderNumber - b.orderNumber);
  }
}
