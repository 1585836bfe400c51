import { TimelineEntry } from '../../src/store/model/event';
import { House, Language, WEEKDAYS } from './programme';

/** Paragraphs of texts that are broken into lines where they are written. */
export const toHtml = (...paragraphs: string[]): string =>
  paragraphs.map((text) => `<p>${text.replace(/\s+/g, ' ')}</p>`).join('');

/** "15. Januar", and whatever else the form asks for. Another year is said. */
export function toDay(
  date: string,
  language: Language,
  timeZone = 'Europe/Berlin',
  form: Intl.DateTimeFormatOptions = {},
): string {
  const isThisYear = date.startsWith(`${new Date().getFullYear()}-`);
  return new Intl.DateTimeFormat(language === 'de' ? 'de-DE' : 'en-GB', {
    day: 'numeric',
    month: 'long',
    ...(!isThisYear && { year: 'numeric' }),
    timeZone,
    ...form,
  }).format(new Date(date));
}

/** "2 Std. 40 Min." */
export function toDuration(minutes: number, language: Language): string {
  const [hour, minute] = { de: ['Std.', 'Min.'], en: ['h', 'min'] }[language];
  const hours = Math.floor(minutes / 60);
  return [hours && `${hours} ${hour}`, minutes % 60 && `${minutes % 60} ${minute}`]
    .filter(Boolean)
    .join(' ');
}

/** Parts and intervals take turns. */
export const toTimeline = (parts: number[], language: Language): TimelineEntry[] =>
  parts.map((minutes, index) => ({
    id: index + 1,
    name:
      index % 2
        ? { de: 'Pause', en: 'Interval' }[language]
        : { de: `${index / 2 + 1}. Teil`, en: `Part ${index / 2 + 1}` }[language],
    duration: toDuration(minutes, language),
    orderNumber: index + 1,
  }));

const DAYS = {
  de: ['So', 'Mo', 'Di', 'Mi', 'Do', 'Fr', 'Sa'],
  en: ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'],
};

/** The doors open an hour before the first evening begins: "Di–Sa ab 18:30, So ab 17:00". */
export function toOpeningTimes(starts: House['starts'], language: Language): string {
  const from = { de: 'ab', en: 'from' }[language];
  const runs: { first: string; last: string; time: string }[] = [];
  for (const day of [1, 2, 3, 4, 5, 6, 0]) {
    const start = starts[WEEKDAYS[day]]?.split(' ')[0];
    const name = DAYS[language][day];
    const time = start && `${Number(start.slice(0, 2)) - 1}${start.slice(2)}`;
    const run = runs.at(-1);
    if (time && run?.time === time) run.last = name;
    else runs.push({ first: name, last: name, time: time ?? '' });
  }
  const times = runs
    .filter(({ time }) => time)
    .map(
      ({ first, last, time }) => `${first === last ? first : `${first}–${last}`} ${from} ${time}`,
    );
  return `${{ de: 'Kasse und Garderobe', en: 'Box office and cloakroom' }[language]}: ${times.join(', ')}`;
}
