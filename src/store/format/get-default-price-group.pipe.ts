/*
 * Gives the first price group flagged as default, or undefined where none is flagged or the list
 * is missing.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { AppTicketPrice } from '../model/price';

@Pipe({ name: 'getDefaultPriceGroup' })
export class GetDefaultPriceGroupPipe implements PipeTransform {
  transform(groups: readonly AppTicketPrice[] | null | undefined): AppTicketPrice | undefined {
    return groups?.find(({ defaultPriceGroup }) => defaultPriceGroup);
  }
}
