/*
 * Offers queryItemListsEvents to templates under a pipe name, with the same arguments and result.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { queryItemListsEvents } from '../model/content-entry';

@Pipe({ name: 'queryItemHoldsEventItems' })
export class QueryItemHoldsEventItemsPipe implements PipeTransform {
  readonly transform = queryItemListsEvents;
}
