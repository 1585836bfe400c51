/*
 * Puts the German names of a hall's parts into English word by word: "Balkon links" becomes
 * "Balcony left".
 */
import { Language } from '../season/programme';

const ENGLISH: Record<string, string> = {
  '1. Rang': 'Dress circle',
  '2. Rang': 'Upper circle',
  Parkett: 'Stalls',
  Chor: 'Choir',
  Balkon: 'Balcony',
  Seite: 'Side',
  links: 'left',
  Mitte: 'centre',
  rechts: 'right',
};
/**
 * The dot in "1. Rang" is escaped, or it would match any character.
 */
const WORDS = new RegExp(Object.keys(ENGLISH).join('|').replaceAll('.', '\\.'), 'g');

/** The names of a hall's parts, also within its picture. */
export const nameParts = (text: string, language: Language): string =>
  language === 'de' ? text : text.replace(WORDS, (word) => ENGLISH[word]);
