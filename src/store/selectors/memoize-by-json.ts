/** Equal arguments, compared by their JSON text, get the result that was made first. */
export function memoizeByJson<Arguments extends unknown[], Result>(
  create: (...args: Arguments) => Result,
  keyOf: (args: Arguments) => string = JSON.stringify,
): (...args: Arguments) => Result {
  const made = new Map<string, Result>();
  return (...args) => {
    const key = keyOf(args);
    if (!made.has(key)) made.set(key, create(...args));
    return made.get(key) as Result;
  };
}
