/*
 * Writes the home tab as a list of entries and lends its evening, its highlight and its group ids
 * to the other editions. Most entries combine a text from TEXTS with a query from entry.ts or a
 * story from stories.ts. What is on tonight and at the weekend depends on the clock, so the list
 * is worked out anew on each call. The ids in CARDS link a row here to its builder in content.ts.
 */
import { ActionType, InterstitialType } from '../../../src/store/model/content.enums';
import { pictureOf } from '../../pictures/pictures';
import { nextDayOf, toDate } from '../calendar';
import { BERLIN, regions } from '../regions';
import { season } from '../season';
import { TAGS } from '../tags';
import { cardsOf, Entry, events, Place, Translated } from './entry';
import { access, backstage, firstVisit, trailer } from './stories';

/** The groups of cards that the home tab shows. */
export const CARDS = { premieres: 51, genres: 52, stages: 53, moods: 54, packages: 55 };

/** The home tab, from top to bottom. */
export const home = (place: Place): Entry[] => {
  const { region, language } = place;
  const regionIds = [region.id];
  // A count of days from today, as toDate takes it. If it is 4, the weekend below runs from day 3
  // at 00:00 to day 4 at 23:59. If it is 0, the range begins yesterday, and findEvents leaves out
  // what has already started.
  const sunday = nextDayOf(['Sun'], nextEvening());
  // Position matters twice: toQueryItem derives both the id and the priority from it, so an entry
  // put in the middle shifts the ids of all that follow. Within an entry the fields after the
  // texts win, which lets the weekend's subtitle end with the name of the region.
  return [
    {
      ...TEXTS.premieres[language],
      ...cardsOf(CARDS.premieres, place),
      card: InterstitialType.QueryItemArticle,
    },
    tonight(place),
    {
      ...TEXTS.genres[language],
      ...cardsOf(CARDS.genres, place),
      card: InterstitialType.QueryItemTextOver,
    },
    {
      ...TEXTS.weekend[language],
      subtitle: `${TEXTS.weekend[language].subtitle} ${region.label}`,
      picture: pictureOf('jazz', region.id + 80),
      ...between(toDate(sunday - 1, '00:00'), toDate(sunday, '23:59'), place),
    },
    backstage(place),
    {
      ...TEXTS.stages[language],
      ...cardsOf(CARDS.stages, place),
      card: InterstitialType.QueryItemHostCard,
    },
    highlight(place),
    trailer(place),
    {
      ...TEXTS.family[language],
      ...events({ tagids: [TAGS.family.id], regionIds }),
      picture: pictureOf('family', region.id + 82),
    },
    { ...TEXTS.undecided[language], card: InterstitialType.QueryItemSalutation },
    {
      ...TEXTS.moods[language],
      ...cardsOf(CARDS.moods, place),
      card: InterstitialType.QueryItemTextOutside,
    },
    {
      ...TEXTS.season[language],
      ...events({ sortByDate: true, regionIds: regions.map(({ id }) => id) }),
      picture: pictureOf('opera', region.id + 84),
    },
    { ...TEXTS.packages[language], ...cardsOf(CARDS.packages, place) },
    firstVisit(place),
    access(place),
    {
      ...TEXTS.magazine[language],
      card: InterstitialType.QueryItemText,
      actionType: ActionType.ExternalRoute,
      externalRoute: 'https://www.lumetra.example/magazin',
    },
  ];
};

/** Once the curtain is up, it is tomorrow's. */
const nextEvening = () => (Date.now() > Date.parse(toDate(0, '19:00')) ? 1 : 0);

export function tonight(place: Place): Entry {
  // Read once, so that the title and the dates speak of the same day. At 18:30 it is 0 and the
  // list covers today; at 19:01 it is 1, and both move on to tomorrow.
  const day = nextEvening();
  const texts = day ? TEXTS.tomorrow : TEXTS.tonight;
  // Starts at 17:00, so matinees are left out. Before the switch at 19:00 the range may include
  // performances that have begun; findEvents drops those.
  const evening = between(toDate(day, '17:00'), toDate(day, '23:59'), place);
  // queryData replaces the one from the spread as a whole, so the dates and the region have to be
  // copied into it. ACTIVE keeps out performances whose seats are all taken, as the subtitle
  // promises.
  return {
    ...texts[place.language],
    ...evening,
    picture: pictureOf('theatre', place.region.id + 86),
    queryData: { ...evening.queryData, eventstate: ['ACTIVE'] },
  };
}

/** One entry for each performance, or an event could show another day than its group promises. */
const between = (dateFrom: string, dateTo: string, { region }: Place): Entry =>
  events({ allPerformances: true, limit: 60, regionIds: [region.id], dateFrom, dateTo });

export function highlight({ region, language }: Place): Entry {
  // Any region other than Berlin gets 901, so a further region would show that event too until it
  // has a case here and for the picture below.
  const id = region === BERLIN ? 201 : 901;
  // Both ids must exist in the season of every language, since the result is taken apart at once.
  const { basicEventInfo } = season[language].events.find((event) => event.id === id)!;
  return {
    card: InterstitialType.QueryItemFull,
    actionType: ActionType.PerformanceAction,
    appRoute: `performances/${id}`,
    picture: region === BERLIN ? pictureOf('musical', 71) : pictureOf('opera', 74),
    title: basicEventInfo.name,
    button: 'Tickets',
  };
}

/**
 * The weekend's subtitles stop after "in" because home adds the region's label. tonight and
 * tomorrow need the same fields, as one stands in for the other. $firstName is plain text here and
 * is passed on as written.
 */
const TEXTS = {
  premieres: { de: { title: 'Premieren' }, en: { title: 'Premieres' } },
  tonight: {
    de: { title: 'Heute Abend', subtitle: 'Noch Plätze frei' },
    en: { title: 'Tonight', subtitle: 'Seats still available' },
  },
  tomorrow: {
    de: { title: 'Morgen Abend', subtitle: 'Noch Plätze frei' },
    en: { title: 'Tomorrow night', subtitle: 'Seats still available' },
  },
  genres: { de: { title: 'Worauf hast Du Lust?' }, en: { title: 'What are you in the mood for?' } },
  weekend: {
    de: { title: 'Am Wochenende', subtitle: 'Samstag und Sonntag in' },
    en: { title: 'This weekend', subtitle: 'Saturday and Sunday in' },
  },
  stages: { de: { title: 'Unsere Häuser' }, en: { title: 'Our houses' } },
  family: {
    de: { title: 'Mit Kindern', subtitle: 'Ab drei Jahren' },
    en: { title: 'With children', subtitle: 'From the age of three' },
  },
  moods: { de: { title: 'Für jede Laune' }, en: { title: 'For every mood' } },
  season: {
    de: { title: 'Die ganze Spielzeit', subtitle: 'Alle Häuser in Berlin und Hamburg' },
    en: { title: 'The whole season', subtitle: 'All houses in Berlin and Hamburg' },
  },
  packages: {
    de: { title: 'Pakete und Abos' },
    en: { title: 'Packages and subscriptions' },
  },
  undecided: {
    de: { title: 'Na $firstName, noch unentschlossen?' },
    en: { title: 'So $firstName, still undecided?' },
  },
  magazine: {
    de: { title: 'Das Magazin', subtitle: 'Geschichten aus den Häusern, jeden Monat neu' },
    en: { title: 'The magazine', subtitle: 'Stories from the houses, new every month' },
  },
} satisfies Record<string, Translated>;
