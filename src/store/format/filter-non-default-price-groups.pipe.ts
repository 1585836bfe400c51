/*
 * Keeps the price groups that aren't flagged as default, in their order; a missing list gives an
 * empty one.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { AppTicketPrice } from '../model/price';

@Pipe({ name: 'filterNonDefaultPriceGroups' })
export class FilterNonDefaultPriceGroupsPipe implements PipeTransform {
  transform(groups: readonly AppTicketPrice[] | null | undefined): AppTicketPrice[] {
    return (groups ?? []).filter(({ defaultPriceGroup }) => !defaultPriceGroup);
  }
}
