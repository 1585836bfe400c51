/*
 * Builds the rows of cards that stand behind the home tabs. Each function takes a Place and
 * returns entries, which content.ts numbers and turns into records. Premieres are picked out of
 * the season itself and lead to one performance. Genres, stages and moods carry a query for events
 * instead, and packages is one card with a query of its own.
 */
import { ActionType, InterstitialType } from '../../../src/store/model/content.enums';
import { EventItem } from '../../../src/store/model/event';
import { Performance } from '../../../src/store/model/performance';
import { pictureOf } from '../../pictures/pictures';
import { Genre } from '../../pictures/posters';
import { houses } from '../houses';
import { season } from '../season';
import { TagName, TAGS } from '../tags';
import { toDay } from '../wording';
import { Entry, events, Place } from './entry';

/**
 * Compares the region objects themselves, not their ids, so a Place must hold the same object that
 * the houses refer to. A copy with equal fields would find no house.
 */
const housesIn = ({ region }: Place) => houses.filter((house) => house.region === region);

/** The first one of each house. */
export const premieres = ({ region, language }: Place): Entry[] =>
  season[language].events
    .filter(({ basicEventInfo }) => basicEventInfo.regionName === region.label)
    .filter(({ relevantPerformances: [first] = [] }) => isPremiere(first))
    .filter((event, index, all) => index === all.findIndex((other) => isOfSameHouse(event, other)))
    .map(({ id, basicEventInfo, additionalEventInfo, relevantPerformances }) => {
      // The filters above have already looked at this first performance. The card names its id in
      // the route, so a tap opens that date and not just the event.
      const [{ id: performanceId, date }] = relevantPerformances!;
      return {
        card: InterstitialType.QueryItemArticle,
        actionType: ActionType.PerformanceAction,
        appRoute: `performances/${id}/${performanceId}`,
        picture: basicEventInfo.full,
        title: basicEventInfo.name,
        subtitle: additionalEventInfo!.tags![0].label,
        description: `${FROM[language]} ${toDay(date, language)}, ${basicEventInfo.hostName}`,
        button: 'Tickets',
      };
    });

/**
 * Any text in the comment tag counts, whatever it says, but the state must be OK as well.
 */
const isPremiere = ({ performanceCommentTag, performanceState }: Performance) =>
  !!performanceCommentTag && performanceState === 'OK';
const FROM = { de: 'Ab', en: 'From' };
/**
 * Used with findIndex to keep the first event of a house in season order. With host ids 1, 7, 1
 * the third event finds index 0 instead of its own 2 and is dropped.
 */
const isOfSameHouse = (a: EventItem, b: EventItem) =>
  a.basicEventInfo.hostId === b.basicEventInfo.hostId;

/**
 * The order is that of the cards, and the index also goes into the picture number: for region id 1
 * the numbers run from 10 to 17. Moving a genre therefore changes pictures too.
 */
const GENRES_BY_DEMAND: Genre[] = [
  'concert',
  'opera',
  'theatre',
  'family',
  'musical',
  'jazz',
  'ballet',
  'cabaret',
];

export const genres = ({ region, language }: Place): Entry[] =>
  GENRES_BY_DEMAND.map((genre, index) => ({
    ...events({ sortByDate: true, tagids: [TAGS[genre].id], regionIds: [region.id] }),
    card: InterstitialType.QueryItemTextOver,
    picture: pictureOf(genre, region.id * 10 + index),
    title: TAGS[genre][language],
  }));

/** What each house plays. */
export const stages = (place: Place): Entry[] =>
  housesIn(place).map((house) => ({
    ...events({ sortByDate: true, hostId: house.id, regionIds: [house.region.id] }),
    card: InterstitialType.QueryItemHostCard,
    picture: pictureOf('house', house.id),
    title: house.name,
    description: house[place.language].teaser.replace(/\s+/g, ' '),
  }));

/**
 * The tags choose the events and the genre chooses only the picture. Where a mood has two tags,
 * one of them is enough for matches in find-events.ts.
 */
const MOODS: { tags: TagName[]; genre: Genre; de: string; en: string }[] = [
  { tags: ['cabaret'], genre: 'cabaret', de: 'Zum Lachen', en: 'For a laugh' },
  { tags: ['opera', 'musical'], genre: 'opera', de: 'Große Gefühle', en: 'Big emotions' },
  { tags: ['wordless', 'ballet'], genre: 'ballet', de: 'Ohne viele Worte', en: 'Few words' },
  { tags: ['jazz'], genre: 'jazz', de: 'Für Nachteulen', en: 'For night owls' },
  { tags: ['firstEver'], genre: 'theatre', de: 'Noch nie gesehen', en: 'Never seen before' },
];

/**
 * Taking tags and genre out leaves just the two titles, ready to be read by language. The 40
 * shifts the picture numbers, so region id 1 gets 50 to 54 here.
 */
export const moods = ({ region, language }: Place): Entry[] =>
  MOODS.map(({ tags, genre, ...titles }, index) => ({
    ...events({
      sortByDate: true,
      tagids: tags.map((tag) => TAGS[tag].id),
      regionIds: [region.id],
    }),
    card: InterstitialType.QueryItemTextOutside,
    picture: pictureOf(genre, region.id * 10 + index + 40),
    title: titles[language],
  }));

/** One list of all that is sold together. */
export const packages = ({ language }: Place): Entry[] => [
  {
    card: InterstitialType.QueryItemArticle,
    actionType: ActionType.PackageAction,
    appRoute: 'packages',
    picture: pictureOf('concert', 503),
    queryUri: '/package',
    queryData: { includeEvents: true, includePackageItemEvents: false },
    ...{
      de: {
        title: 'Mehr Abende, ein Preis',
        description: 'Du suchst aus, wohin es geht. Wir halten die Plätze.',
        button: 'Ansehen',
      },
      en: {
        title: 'More evenings, one price',
        description: 'You choose where to go. We hold the seats.',
        button: 'Have a look',
      },
    }[language],
  },
];
