import { EMessageActionType, MessageType } from '../../src/store/model/account.enums';
import { EventItem } from '../../src/store/model/event';
import { Message, MessageButton } from '../../src/store/model/message';
import { Language } from './programme';
import { season } from './season';
import { toHtml } from './wording';

const { Deeplink, Extlink, Promocode } = EMessageActionType;
const { Operational, Service, Support, Marketing } = MessageType;
const HOUR = 60;
const DAY = 24 * HOUR;

type Texts = [subject: string, intro: string, body: string];

interface Kind {
  type: MessageType;
  de(event: string, evening: string): Texts;
  en(event: string, evening: string): Texts;
  /** German, English, colour, style, what it does, and with what; "#" is the event. */
  buttons?: [string, string, string, string, EMessageActionType, string][];
  /** Whether the event lies in the message, and on which evening. */
  embeds?: 'event' | 'evening' | 'both';
}

const KINDS = {
  soon: {
    type: Operational,
    de: (event, evening) => [
      `Bald ist es so weit: ${event}`,
      `${evening}. Dein Ticket liegt in der App.`,
      'Die Türen öffnen eine Stunde vorher. An der Garderobe geht es dann noch schnell.',
    ],
    en: (event, evening) => [
      `Coming up: ${event}`,
      `${evening}. Your ticket is in the app.`,
      'Doors open an hour before. The cloakroom is still quick at that time.',
    ],
    embeds: 'evening',
  },
  later: {
    type: Operational,
    de: (event, evening) => [
      `<b>${event}</b> beginnt pünktlich, aber woanders`,
      'Der Eingang an der Straße ist gesperrt.',
      `Am ${evening} kommst Du über den <a href="/faq">Hof</a> ins Haus. Es ist ausgeschildert.`,
    ],
    en: (event, evening) => [
      `<b>${event}</b> starts on time, but elsewhere`,
      'The entrance on the street is closed.',
      `On ${evening} please come in through the <a href="/faq">yard</a>. There are signs.`,
    ],
  },
  seats: {
    type: Service,
    de: (event, evening) => [
      `Wieder Plätze frei: ${event}`,
      `${evening}.`,
      'Jemand hat Karten zurückgegeben. Sie warten nicht lange.',
    ],
    en: (event, evening) => [
      `Seats available again: ${event}`,
      `${evening}.`,
      'Somebody has returned tickets. They will not wait for long.',
    ],
    buttons: [['Zum Abend', 'See the event', 'PRIMARY', 'SOLID', Deeplink, 'performances/#']],
    embeds: 'both',
  },
  rating: {
    type: Service,
    de: (event) => [
      `Wie war ${event}?`,
      'Sag es denen, die noch überlegen.',
      'Ein Satz genügt. Sterne allein gehen auch.',
    ],
    en: (event) => [
      `How was ${event}?`,
      'Tell those who have not decided yet.',
      'One sentence will do. So will stars alone.',
    ],
    buttons: [['Bewerten', 'Rate it', 'PRIMARY', 'OUTLINE', Deeplink, 'ratingform/#']],
  },
  bill: {
    type: Service,
    de: (event) => [
      'Deine Rechnung ist da',
      `Zwei Tickets für ${event}, bezahlt mit Karte.`,
      'Du findest sie auch in der Mail, die wir Dir geschickt haben.',
    ],
    en: (event) => [
      'Your invoice is here',
      `Two tickets for ${event}, paid by card.`,
      'You will also find it in the e-mail that we sent you.',
    ],
  },
  help: {
    type: Support,
    de: () => [
      'Antwort auf Deine Frage',
      'Ja, der Hund darf mit. Aber nur in die Kantine.',
      'Auf den Plätzen ist es für ihn zu laut. Was sonst noch oft gefragt wird, steht hier:',
    ],
    en: () => [
      'An answer to your question',
      'Yes, you can bring the dog. But only to the canteen.',
      'It is too loud for him in the stalls. Here is what else people often ask:',
    ],
    buttons: [['Häufige Fragen', 'Questions and answers', 'DARK', 'OUTLINE', Deeplink, 'faq']],
  },
  welcome: {
    type: Service,
    de: () => [
      'Schön, dass Du da bist',
      'So findest Du Deinen ersten Abend.',
      'Such Dir eine Stadt aus, dann einen Tag. Den Rest machen die Häuser.',
    ],
    en: () => [
      'Good to have you here',
      'This is how to find your first evening.',
      'Choose a city, then a day. The theatres do the rest.',
    ],
    buttons: [
      ['Zum Spielplan', 'See what is on', 'PRIMARY', 'SOLID', Deeplink, '/app/calendar'],
      ['Das Magazin', 'Our magazine', 'DARK', 'CLEAR', Extlink, 'https://www.lumetra.example/'],
    ],
  },
  tip: {
    type: Marketing,
    de: (event, evening) => [
      `Das könnte Dir gefallen: ${event}`,
      `Zum ersten Mal am ${evening}.`,
      'Wir haben die Probe gesehen und danach lange nichts gesagt.',
    ],
    en: (event, evening) => [
      `You might like this: ${event}`,
      `First on ${evening}.`,
      'We saw the rehearsal and then said nothing for a long time.',
    ],
    buttons: [['Gutschein', 'Voucher', 'PRIMARY', 'SOLID', Promocode, 'PAUSE']],
    embeds: 'event',
  },
  magazine: {
    type: Marketing,
    de: (event) => [
      'Hinter der Bühne',
      `Wer bei ${event} das Licht macht, und warum es im dritten Akt flackert.`,
      'Ein Gespräch in der Kantine, mit Suppe.',
    ],
    en: (event) => [
      'Behind the stage',
      `Who does the lights for ${event}, and why they flicker in the third act.`,
      'A conversation in the canteen, with soup.',
    ],
    buttons: [
      ['Lesen', 'Read it', 'PRIMARY', 'SOLID', Extlink, 'https://www.lumetra.example/magazin'],
    ],
  },
} satisfies Record<string, Kind>;

/** What has been sent, and how many minutes before somebody first looked. One is still to come. */
const SENT: [minutes: number, kind: keyof typeof KINDS, eventId?: number][] = [
  [-1, 'seats', 502],
  [25, 'soon', 102],
  [3 * HOUR, 'later', 303],
  [27 * HOUR, 'bill', 501],
  [2 * DAY, 'seats', 205],
  [4 * DAY, 'rating', 203],
  [5 * DAY, 'help'],
  [6 * DAY, 'soon', 702],
  [8 * DAY, 'bill', 702],
  [9 * DAY, 'seats', 404],
  [11 * DAY, 'rating', 301],
  [13 * DAY, 'later', 601],
  [16 * DAY, 'soon', 503],
  [17 * DAY, 'bill', 503],
  [20 * DAY, 'seats', 803],
  [24 * DAY, 'rating', 402],
  [29 * DAY, 'soon', 304],
  [31 * DAY, 'bill', 304],
  [40 * DAY, 'seats', 901],
  [47 * DAY, 'rating', 704],
  [55 * DAY, 'soon', 603],
  [70 * DAY, 'bill', 603],
  [100 * DAY, 'rating', 1101],
  [400 * DAY, 'welcome'],
  [50, 'tip', 104],
  [2 * DAY, 'magazine', 102],
  [7 * DAY, 'tip', 504],
  [15 * DAY, 'tip', 306],
  [22 * DAY, 'magazine', 703],
  [36 * DAY, 'tip', 903],
  [60 * DAY, 'magazine', 606],
];

export interface SentMessage {
  type: MessageType;
  minutes: number;
  message: Omit<Message, 'dateSent'>;
}

/** Everything that the houses write to somebody, the newest first in each group. */
export const messagesIn = (language: Language): SentMessage[] =>
  SENT.map(([minutes, name, eventId], index) => {
    const kind: Kind = KINDS[name];
    const event = season[language].events.find(({ id }) => id === eventId);
    const [subject, introText, body] = kind[language](
      event?.basicEventInfo.name ?? '',
      toEvening(event, language),
    );
    return {
      type: kind.type,
      minutes,
      message: {
        id: SENT.length - index,
        subject,
        introText,
        bodyText: toHtml(body),
        imagePath: kind.embeds ? event?.basicEventInfo.full?.src : '',
        buttons: toButtons(kind, language, eventId),
        embeddedEvents: event ? toEmbedded(event, kind) : [],
      },
    };
  });

const toButtons = ({ buttons = [] }: Kind, language: Language, eventId = 0): MessageButton[] =>
  buttons.map(([de, en, color, buttonStyle, messageActionType, goal], id) => ({
    id,
    label: { de, en }[language],
    color,
    buttonStyle,
    messageAction: { messageActionType, stringParameter: goal.replace('#', `${eventId}`) },
  }));

function toEmbedded({ id: eventId, relevantPerformances = [] }: EventItem, { embeds }: Kind) {
  if (!embeds) return [];
  if (embeds === 'event') return [{ eventId }];
  return relevantPerformances
    .slice(embeds === 'both' ? -2 : -1)
    .map(({ id }) => ({ eventId, performanceId: id }));
}

function toEvening(event: EventItem | undefined, language: Language): string {
  const date = event?.relevantPerformances?.at(-1)?.date;
  const form = { weekday: 'long', day: 'numeric', month: 'long' } as const;
  return date ? new Date(date).toLocaleDateString(language, form) : '';
}
