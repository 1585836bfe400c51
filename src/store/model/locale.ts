let chosen = 'de-DE';

/** The locale chosen at the start, "de-DE" for example. */
export const currentLocale = (): string => chosen;

/**
 * The date library loads with the first screen that shows a date. It is asked for here, before that
 * screen is, so that it knows the locale when the screen does.
 */
export async function setCurrentLocale(locale: string): Promise<void> {
  chosen = locale;
  const { Settings } = await import('luxon');
  Settings.defaultLocale = locale;
}
