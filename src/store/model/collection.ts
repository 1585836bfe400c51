/** The entries whose `field` has not occurred before. */
export function uniqueBy<T>(list: readonly T[], field: keyof T): T[] {
  const seen = new Set<unknown>();
  return list.filter((entry) => !seen.has(entry[field]) && seen.add(entry[field]));
}

/** The first key whose record holds the value, or whose own value it is. */
export function findKeyOf(object: Record<string, unknown>, value: unknown): string | null {
  const entry = Object.entries(object).find(([, held]) =>
    held !== null && typeof held === 'object'
      ? Object.values(held).includes(value)
      : held === value,
  );
  return entry?.[0] ?? null;
}

/** Fills "$name" in a text; what stays unfilled goes, with the blank it leaves. */
export function fillTemplate(template: string, values: Record<string, string | number>): string {
  return Object.entries(values)
    .reduce((text, [key, value]) => text.replaceAll(`$${key}`, () => String(value)), template)
    .replace(/\$[A-Za-z_]\w*/g, '')
    .trim()
    .replace(/\s+/g, ' ')
    .replaceAll(' ,', ',');
}
