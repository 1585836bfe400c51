import { Pipe, PipeTransform } from '@angular/core';
import { Values, valuesOf } from './values';

/** The values of a list, a map or a record as a plain list: all of them, or the first few. */
@Pipe({ name: 'customValues' })
export class CustomValuesPipe implements PipeTransform {
  transform<T>(
    collection: Values<T> | Readonly<Record<string, T>> | null | undefined,
    limit = 0,
  ): T[] {
    const values = listsValues(collection) ? valuesOf(collection) : Object.values(collection ?? {});
    return limit > 0 ? values.slice(0, limit) : values;
  }
}

const listsValues = <T>(collection: unknown): collection is Values<T> =>
  typeof (collection as Partial<Values<T>> | null | undefined)?.values === 'function';
