import { Settings } from 'luxon';

/** The locale chosen at the start, "de-DE" for example. The date library holds it for everybody. */
export const currentLocale = (): string => Settings.defaultLocale;

export const setCurrentLocale = (locale: string): void => {
  Settings.defaultLocale = locale;
};
