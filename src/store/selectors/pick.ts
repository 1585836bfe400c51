import { Map, OrderedMap } from 'immutable';

/** The records of these keys, in the order of the keys. What is not loaded is left out. */
export function pick<T>(records: Map<string, T>, keys: Iterable<string>): OrderedMap<string, T> {
  return OrderedMap<string, T>().withMutations((found) => {
    for (const key of keys) {
      const record = records.get(key);
      if (record !== undefined) found.set(key, record);
    }
  });
}
