/*
 * Gives the first entry whose id isSameId accepts; undefined without a match or a list.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { Id, isSameId } from '../model/key';

@Pipe({ name: 'findById' })
export class FindByIdPipe implements PipeTransform {
  transform<T extends { id: Id }>(list: readonly T[] | null | undefined, id: Id): T | undefined {
    return list?.find((entry) => isSameId(entry.id, id));
  }
}
