import { EventItem, Rating } from '../../src/store/model/event';
import { toDate } from './calendar';
import { Language } from './programme';

/** Fits every evening of the season: each event takes some of them. */
const VOICES: { firstName: string; rating: number; de: string; en: string }[] = [
  {
    firstName: 'Henrike',
    rating: 5,
    de: 'Ich wollte nur meine Schwester begleiten. Jetzt war ich dreimal drin, und sie fragt, was los ist.',
    en: 'I only came along with my sister. I have been back twice since, and she is asking questions.',
  },
  {
    firstName: 'Tilo',
    rating: 4,
    de: 'Großartig gespielt. Der Sitz in Reihe 9 knarzt, aber immer an der richtigen Stelle.',
    en: 'Wonderfully played. The seat in row 9 creaks, but always at the right moment.',
  },
  { firstName: 'Mareike', rating: 4, de: '', en: '' },
  {
    firstName: 'Osman',
    rating: 5,
    de: 'Auf dem Heimweg hat im ganzen Bus niemand telefoniert.',
    en: 'On the bus home nobody looked at a phone.',
  },
  {
    firstName: 'Ruth',
    rating: 3,
    de: 'Schöner Abend, nur die Pause war kürzer als die Schlange an der Garderobe.',
    en: 'A lovely evening, but the interval was shorter than the queue for the cloakroom.',
  },
  {
    firstName: 'Kasimir',
    rating: 2,
    de: 'Nicht ganz meins. Mein Vater hat geweint und möchte, dass ich das hier dazuschreibe.',
    en: 'Not quite for me. My father cried and would like me to mention it.',
  },
  {
    firstName: 'Leonie',
    rating: 4,
    de: 'Ganz oben sieht man fast alles und hört noch mehr. Beim nächsten Mal wieder dort.',
    en: 'From the very top you see nearly everything and hear even more. Same seat next time.',
  },
  { firstName: 'Bent', rating: 5, de: 'Ja!', en: 'Yes!' },
];
/** No account is as high. */
const FIRST_AUTHOR = 90_000;

/** What visitors have said before the demo began. Nobody has seen a premiere yet. */
export function ratingsOf({ id, additionalEventInfo }: EventItem, language: Language): Rating[] {
  if (!additionalEventInfo?.avgRating) return [];
  return VOICES.flatMap((voice, index) => {
    if ((id + index) % 4 === 0 || id % 8 < index - 1) return [];
    const { firstName, rating } = voice;
    return {
      id: id * 100 + index,
      userId: FIRST_AUTHOR + index,
      user: firstName,
      firstName,
      rating,
      comment: voice[language],
      ratingDate: toDate(-3 * (index + 1) - (id % 7), '22:40'),
      eventId: id,
    };
  });
}
