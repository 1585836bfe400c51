import { concatMap, filter, MonoTypeOperatorFunction, OperatorFunction } from 'rxjs';

export const filterNonNull = <T>(): OperatorFunction<T, NonNullable<T>> =>
  filter((value): value is NonNullable<T> => value !== null && value !== undefined);

/** Passes each value on once `run` is done with it, in the order they came. */
export const runThenPass = <T>(run: (value: T) => Promise<unknown>): MonoTypeOperatorFunction<T> =>
  concatMap(async (value) => {
    await run(value);
    return value;
  });
