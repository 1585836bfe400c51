/*
 * Joins two tables into an inbox: the templates in KINDS say how a message reads and what comes
 * with it, the rows of SENT say which template goes out, when, and about which event and evening.
 * messagesIn walks the rows, finds the event in the season of the requested language, fills in the
 * texts and lets two helpers add buttons and embedded events. The result is worked out anew on
 * each call. Sending times stay relative, in minutes, and the date itself is left out of the
 * message.
 */
import { EMessageActionType, MessageType } from '../../src/store/model/account.enums';
import { Message, MessageButton } from '../../src/store/model/message';
import { Performance } from '../../src/store/model/performance';
import { Language } from './programme';
import { season } from './season';
import { toDay, toHtml } from './wording';

const { Deeplink, Extlink, Promocode } = EMessageActionType;
const { Operational, Service, Support, Marketing } = MessageType;
const HOUR = 60;
const DAY = 24 * HOUR;

/**
 * The order counts, because messagesIn takes the three apart by position. Only the body passes
 * through toHtml there; subject and intro go out as the template wrote them, markup included.
 */
type Texts = [subject: string, intro: string, body: string];

interface Kind {
  type: MessageType;
  /**
   * Both arguments are empty strings when the row names no event, and the evening is also empty
   * when the run has no such evening. A template that uses them needs a row that supplies them.
   */
  de(event: string, evening: string): Texts;
  en(event: string, evening: string): Texts;
  /** German, English, colour, style, what it does, and with what; "#" is the event. */
  buttons?: [string, string, string, string, EMessageActionType, string][];
  /** Only for those who have one. */
  isAboutTicket?: boolean;
  /** Whether the event lies in the message, and on which evening. */
  embeds?: 'event' | 'evening' | 'both';
}

/**
 * Checked with satisfies instead of being given a type, so that the names survive as literal keys.
 * SENT can then refer to them, and the compiler rejects a misspelt one.
 */
const KINDS = {
  soon: {
    type: Operational,
    isAboutTicket: true,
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
    isAboutTicket: true,
    // Without embeds the message gets an empty imagePath and no embedded event, although its rows
    // in SENT name one. Event and evening serve the wording alone.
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
    isAboutTicket: true,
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
    isAboutTicket: true,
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

/**
 * What has been sent, how many minutes before somebody first looked, and about which evening of the
 * run. One is still to come. The tickets are those of demo/accounts/bookings.ts.
 */
const SENT: [minutes: number, kind: keyof typeof KINDS, eventId?: number, evening?: number][] = [
  [-1, 'seats', 502, 2],
  [25, 'soon', 102, 2],
  [3 * HOUR, 'later', 501, 2],
  [27 * HOUR, 'bill', 501],
  [2 * DAY, 'seats', 205, 2],
  [5 * DAY, 'help'],
  [6 * DAY, 'soon', 701, 2],
  [8 * DAY, 'rating', 101],
  [8 * DAY, 'bill', 701],
  [9 * DAY, 'seats', 404, 2],
  [12 * DAY, 'soon', 301, 2],
  [13 * DAY, 'later', 401, 1],
  [16 * DAY, 'soon', 401, 1],
  [17 * DAY, 'bill', 401],
  [20 * DAY, 'seats', 803, 2],
  [29 * DAY, 'soon', 101, 1],
  [31 * DAY, 'rating', 402],
  [31 * DAY, 'bill', 101],
  [40 * DAY, 'seats', 901, 2],
  [54 * DAY, 'rating', 601],
  [70 * DAY, 'bill', 102],
  [77 * DAY, 'rating', 201],
  [100 * DAY, 'rating', 902],
  [400 * DAY, 'welcome'],
  [50, 'tip', 104, 1],
  [2 * DAY, 'magazine', 102],
  [7 * DAY, 'tip', 504, 1],
  [15 * DAY, 'tip', 306, 1],
  [22 * DAY, 'magazine', 703],
  [36 * DAY, 'tip', 903, 1],
  [60 * DAY, 'magazine', 606],
];

/**
 * The minutes count back, so a negative value lies ahead: -1 is due one minute later.
 * isAboutTicket stays undefined for kinds that do not set it. messagesIn returns these rows
 * regardless, so leaving them out for somebody without a ticket is up to the caller.
 */
export interface SentMessage {
  type: MessageType;
  isAboutTicket?: boolean;
  minutes: number;
  message: Omit<Message, 'dateSent'>;
}

/** Everything that the houses write to somebody, the newest first in each group. */
export const messagesIn = (language: Language): SentMessage[] =>
  SENT.map(([minutes, name, eventId, evening = 1], index) => {
    // The wider type is needed to read buttons, embeds and isAboutTicket, which some of the
    // templates do not have.
    const kind: Kind = KINDS[name];
    const event = season[language].events.find(({ id }) => id === eventId);
    // Evenings count from 1, so 2 drops the first and puts the second in front. The later ones
    // stay in the list because toEmbedded may want the next one as well. A number beyond the end
    // of the run gives an empty list, and with it an empty date.
    const evenings = event?.relevantPerformances?.slice(evening - 1) ?? [];
    const [subject, introText, body] = kind[language](
      event?.basicEventInfo.name ?? '',
      evenings.length
        ? toDay(evenings[0].date, language, event?.basicEventInfo.timeZoneId, { weekday: 'long' })
        : '',
    );
    // Ids count down, so the 31 rows get 31 to 1. A new row at the top leaves the other ids alone,
    // while one further down raises the ids of the rows above it. They do not follow time across
    // the groups: the tip of 50 minutes ago has 7, the welcome of 400 days ago has 8.
    return {
      type: kind.type,
      isAboutTicket: kind.isAboutTicket,
      minutes,
      message: {
        id: SENT.length - index,
        subject,
        introText,
        bodyText: toHtml(body),
        imagePath: kind.embeds ? event?.basicEventInfo.full?.src : '',
        buttons: toButtons(kind, language, eventId),
        embeddedEvents: eventId ? toEmbedded(eventId, evenings, kind) : [],
      },
    };
  });

/**
 * Ids are positions, unique only within one message. For event 502 the goal performances/# becomes
 * performances/502; goals without "#" stay as they are. This is a const, so messagesIn can only be
 * called once the module has loaded.
 */
const toButtons = ({ buttons = [] }: Kind, language: Language, eventId = 0): MessageButton[] =>
  buttons.map(([de, en, color, buttonStyle, messageActionType, goal], id) => ({
    id,
    label: { de, en }[language],
    color,
    buttonStyle,
    messageAction: { messageActionType, stringParameter: goal.replace('#', `${eventId}`) },
  }));

function toEmbedded(eventId: number, evenings: Performance[], { embeds }: Kind) {
  if (!embeds) return [];
  if (embeds === 'event') return [{ eventId }];
  // The list already starts at the chosen evening. The row for 205 with evening 2 and "both" gets
  // the second and the third one; "evening" would take the second alone. A run that ends earlier
  // gives fewer, or none.
  return evenings
    .slice(0, embeds === 'both' ? 2 : 1)
    .map(({ id }) => ({ eventId, performanceId: id }));
}
