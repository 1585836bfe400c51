/** An array, a set or a map, also of the persistent kinds. */
export interface Values<T> {
  values(): Iterable<T>;
}

export const valuesOf = <T>(collection: Values<T> | null | undefined): T[] => [
  ...(collection?.values() ?? []),
];
