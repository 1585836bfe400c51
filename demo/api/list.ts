import { ListResult } from '../../src/store/model/list';

/** One page of a list; without "limit" all that is left from "offset" on. */
export function toList<T>(all: readonly T[], query: URLSearchParams): ListResult<T> {
  const offset = Number(query.get('offset'));
  const items = all.slice(offset, offset + (Number(query.get('limit')) || all.length));
  return { items, resultsCount: items.length, totalCount: all.length };
}
