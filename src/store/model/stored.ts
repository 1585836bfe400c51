export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isRecordList = (value: unknown): value is Record<string, unknown>[] =>
  Array.isArray(value) && value.every(isRecord);

/**
 * Reads a stored JSON text of a known kind. Missing, damaged and of another kind are the same:
 * nothing, because what stands on a device must never keep the app from starting.
 */
export function readStored<Kind extends object>(
  text: unknown,
  isOfKind: (value: unknown) => boolean,
): Kind | undefined {
  try {
    const value: unknown = JSON.parse(String(text));
    return isOfKind(value) ? (value as Kind) : undefined;
  } catch {
    return undefined;
  }
}
