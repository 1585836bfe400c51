import { TimelineEntry } from '../../src/store/model/event';
import { Language } from './programme';

/** Paragraphs of texts that are broken into lines where they are written. */
export const toHtml = (...paragraphs: string[]): string =>
  paragraphs.map((text) => `<p>${text.replace(/\s+/g, ' ')}</p>`).join('');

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
