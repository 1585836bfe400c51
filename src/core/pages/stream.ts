import {
  concatMap,
  filter,
  MonoTypeOperatorFunction,
  Observable,
  OperatorFunction,
  take,
} from 'rxjs';

/** What a stream holds right now, such as a value of the store. */
export function snapshotOf<T>(stream: Observable<T>): T | undefined {
  let snapshot: T | undefined;
  stream
    .pipe(take(1))
    .subscribe((value) => (snapshot = value))
    .unsubscribe();
  return snapshot;
}

export const filterNonNull = <T>(): OperatorFunction<T, NonNullable<T>> =>
  filter((value): value is NonNullable<T> => value !== null && value !== undefined);

/** Passes each value on once `run` is done with it, in the order they came. */
export const runThenPass = <T>(run: (value: T) => Promise<unknown>): MonoTypeOperatorFunction<T> =>
  concatMap(async (value) => {
    await run(value);
    return value;
  });
