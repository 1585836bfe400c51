/*
 * Tells whether no option is left unchecked; an empty list counts as checked, too.
 */
import { Pipe, PipeTransform } from '@angular/core';

@Pipe({ name: 'allFiltersChecked' })
export class AllFiltersCheckedPipe implements PipeTransform {
  transform(options: readonly { isChecked: boolean }[]): boolean {
    return options.every(({ isChecked }) => isChecked);
  }
}
