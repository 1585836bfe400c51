import { createSelector } from '@ngrx/store';
import { Map, OrderedMap } from 'immutable';
import { PagedListState } from '../model/list';
import { RootState } from '../state/root.state';

/** The records of these keys, in the order of the keys. What is not loaded is left out. */
export function pick<T>(records: Map<string, T>, keys: Iterable<string>): OrderedMap<string, T> {
  return OrderedMap<string, T>().withMutations((found) => {
    for (const key of keys) {
      const record = records.get(key);
      if (record !== undefined) found.set(key, record);
    }
  });
}

/** The records of a paged list. They stay the same object while its next page loads. */
export const selectListed = <T>(
  selectRecords: (state: RootState) => Map<string, T>,
  selectPage: (state: RootState) => Pick<PagedListState, 'list'>,
) =>
  createSelector(
    selectRecords,
    createSelector(selectPage, ({ list }) => list),
    (records, list) => pick(records, list),
  );
