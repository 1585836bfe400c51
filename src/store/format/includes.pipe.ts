/*
 * Looks for a part of a text, case-sensitively; a missing text counts as empty.
 */
import { Pipe, PipeTransform } from '@angular/core';

@Pipe({ name: 'includes' })
export class IncludesPipe implements PipeTransform {
  transform(text: string | null | undefined, part: string): boolean {
    return (text ?? '').includes(part);
  }
}
