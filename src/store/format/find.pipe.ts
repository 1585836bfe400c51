import { Pipe, PipeTransform } from '@angular/core';

/** The first entry whose field holds the value. 5 and "5" are the same. */
@Pipe({ name: 'find' })
export class FindPipe implements PipeTransform {
  transform<T>(list: readonly T[], field: keyof T, value: unknown): T | undefined {
    return list.find((entry) => String(entry[field]) === String(value));
  }
}
