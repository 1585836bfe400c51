import { Pipe, PipeTransform } from '@angular/core';
import { CategoryTag } from '../model/tag';

/** Both lists as one. Of a tag that stands in both, the last one stays. */
@Pipe({ name: 'filterTags' })
export class FilterTagsPipe implements PipeTransform {
  transform(
    first: readonly CategoryTag[] | null | undefined,
    second: readonly CategoryTag[] | null | undefined,
  ): CategoryTag[] {
    const tags = [...(first ?? []), ...(second ?? [])];
    const lastOfId = new Map(tags.map((tag) => [tag.id, tag]));
    return tags.filter((tag) => lastOfId.get(tag.id) === tag);
  }
}
