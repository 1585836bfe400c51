/*
 * Puts together two other home tabs, which content.ts offers as groups 21 and 31. They share the
 * evening, the highlight and the card groups with home.ts but have their own order and titles. In
 * each entry the later spread or field wins, which is how the Tarsk tab turns the evening into a
 * calendar list while keeping its texts and query.
 */
import { ActionType, InterstitialType } from '../../../src/store/model/content.enums';
import { pictureOf } from '../../pictures/pictures';
import { regions } from '../regions';
import { cardsOf, Entry, events, Place, Translated } from './entry';
import { CARDS, highlight, tonight } from './home';
import { access } from './stories';

/** Ruvo asks who comes along tonight. */
export const ruvoHome = (place: Place): Entry[] => [
  tonight(place),
  {
    ...TEXTS.moods[place.language],
    ...cardsOf(CARDS.moods, place),
    card: InterstitialType.QueryItemTextOutside,
  },
  highlight(place),
  {
    ...TEXTS.genres[place.language],
    ...cardsOf(CARDS.genres, place),
    card: InterstitialType.QueryItemTextOver,
  },
];

/** The town's stages show their day, what they play, house by house, and their subscriptions. */
export const tarskHome = (place: Place): Entry[] => [
  highlight(place),
  { ...tonight(place), actionType: ActionType.CalendarListEventAction },
  {
    ...TEXTS.season[place.language],
    ...events({ sortByDate: true, regionIds: regions.map(({ id }) => id) }),
    picture: pictureOf('opera', place.region.id + 84),
  },
  {
    ...TEXTS.stages[place.language],
    ...cardsOf(CARDS.stages, place),
    card: InterstitialType.QueryItemHostCard,
  },
  { ...TEXTS.packages[place.language], ...cardsOf(CARDS.packages, place) },
  access(place),
];

/**
 * Checked with satisfies, so a text that lacks a language does not compile, while the keys stay
 * known and a mistyped one is caught where it is read.
 */
const TEXTS = {
  moods: { de: { title: 'Wonach ist Euch?' }, en: { title: 'What do you all feel like?' } },
  genres: { de: { title: 'Mal was Neues' }, en: { title: 'Try something new' } },
  season: { de: { title: 'Spielzeit' }, en: { title: 'Season' } },
  stages: { de: { title: 'Bühnen' }, en: { title: 'Stages' } },
  packages: { de: { title: 'Abonnements' }, en: { title: 'Subscriptions' } },
} satisfies Record<string, Translated>;
