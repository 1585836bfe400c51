import { Pipe, PipeTransform } from '@angular/core';
import { ContentEntry, isHostItem } from '../model/content-entry';

/** Leaves out the venues where nothing is on. */
@Pipe({ name: 'filterCategoryGroup' })
export class FilterCategoryGroupPipe implements PipeTransform {
  transform(entries: readonly ContentEntry[]): ContentEntry[] {
    return entries.filter((entry) => !isHostItem(entry) || entry.hostBasicInfo?.hasActiveEvents);
  }
}
