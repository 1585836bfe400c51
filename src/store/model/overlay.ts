const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * What differs, laid over a configuration: records merge name by name, and anything else takes the
 * place of what was there; null takes it away. The names of the upper one come first, so an edition
 * that lists its tabs also says their order.
 */
export function overlay<Config>(base: Config, changes: unknown): Config {
  if (!isRecord(base) || !isRecord(changes)) return changes as Config;
  return Object.fromEntries(
    Object.keys({ ...changes, ...base })
      .map((name) => [name, name in changes ? overlay(base[name], changes[name]) : base[name]])
      .filter(([, value]) => value !== null),
  ) as Config;
}
