/*
 * Answers which items belong to a group in a region, and which item has a given id. findGroup
 * looks up the region, lets the builder of the group write its entries, and passes each to
 * toQueryItem with an id and a priority. findItem takes an id apart, builds the same group again
 * and searches it. Nothing is stored in between, so an id holds only as long as the builder
 * returns its entries in the same order.
 */
import {
  ActionType,
  InAppComponentType,
  InterstitialType,
} from '../../../src/store/model/content.enums';
import { AppearanceInApp, QueryItem } from '../../../src/store/model/query-item';
import { Language } from '../programme';
import { BERLIN, regions } from '../regions';
import { genres, moods, packages, premieres, stages } from './cards';
import { ruvoHome, tarskHome } from './edition-homes';
import { Entry, events, Place, Translated, venues } from './entry';
import { CARDS, home } from './home';
import { lottery } from './stories';

/**
 * $firstName stands in plain quotes, so it is sent on as it is written. The two eventIds strings
 * hold seven ids in all, one string for each set of events, and the region narrows them down
 * further.
 */
const community = ({ region, language }: Place): Entry[] => [
  {
    card: InterstitialType.QueryItemSalutation,
    title: {
      de: 'Hallo $firstName, wer kommt mit?',
      en: 'Hello $firstName, who is coming along?',
    }[language],
  },
  { actionType: ActionType.InAppComponent, inAppComponentName: InAppComponentType.FriendList },
  { actionType: ActionType.InAppComponent, inAppComponentName: InAppComponentType.FavouriteEvents },
  {
    ...events({ regionIds: [region.id], eventIds: ['201,402,303,602', '901,1103,1202'] }),
    title: { de: 'Darüber reden gerade alle', en: 'The talk of the town' }[language],
  },
  {
    actionType: ActionType.InAppComponent,
    inAppComponentName: InAppComponentType.FavouriteArtists,
  },
];

/** A city with few houses shows them all at once. */
const hostsTab = (place: Place): Entry[] => {
  const { region, language } = place;
  // Every region but Berlin gets a single entry without hostIds, which asks for all its houses.
  if (region !== BERLIN)
    return [
      {
        ...venues(place),
        title: `${{ de: 'Häuser in', en: 'Houses in' }[language]} ${region.label}`,
      },
    ];
  // Once hostIds is taken out, the rest holds the texts by language. venues adds the region to the
  // query along with the ids.
  return STAGES.map(({ hostIds, ...texts }) => ({ ...venues(place, hostIds), ...texts[language] }));
};

/**
 * These ids are asked for together with Berlin's region id, so a house elsewhere does not belong
 * here. The order of the groups is their order on the tab.
 */
const STAGES: (Translated & { hostIds: number[] })[] = [
  {
    hostIds: [1, 7, 2, 13],
    de: { title: 'Große Bühnen', subtitle: 'Oper, Sinfonie, Show' },
    en: { title: 'Grand stages', subtitle: 'Opera, symphony, show' },
  },
  {
    hostIds: [3, 6, 4, 14],
    de: { title: 'Ganz nah dran', subtitle: 'Kleine Säle, kurze Wege' },
    en: { title: 'Up close', subtitle: 'Small halls, short ways' },
  },
  {
    hostIds: [8, 5],
    de: { title: 'Mit Kindern', subtitle: 'Anfang vor dem Abendbrot' },
    en: { title: 'With children', subtitle: 'Starts before supper' },
  },
];

/** What stands on the tabs of the app, and the cards that open from there. */
const groups: Record<number, (place: Place) => Entry[]> = {
  11: home,
  12: hostsTab,
  21: ruvoHome,
  31: tarskHome,
  38: community,
  [CARDS.premieres]: premieres,
  [CARDS.genres]: genres,
  [CARDS.stages]: stages,
  [CARDS.moods]: moods,
  [CARDS.packages]: packages,
};

export function findGroup(groupId: number, regionId: number, language: Language): QueryItem[] {
  const region = regions.find(({ id }) => id === regionId);
  // An unknown region or group gives an empty list, which findItem in turn reports as undefined.
  if (!region || !groups[groupId]) return [];
  // Region 1, group 11 and index 3 make 10000 + 1100 + 3 = 11103, and findItem reads the 11 and
  // the 1 back out of it. Group ids and indexes must stay below 100, or the digits run into each
  // other. Priority falls down the list: of 16 entries the first gets 16 and the last 1.
  return groups[groupId]({ region, language }).map((entry, index, { length }) =>
    toQueryItem(entry, regionId * 10_000 + groupId * 100 + index, length - index),
  );
}

/** A page that no card leads to: the app knows its id. */
const LOTTERY = 1310;

/** The id says where the item stands: 1_11_03 is the fourth of Berlin's home tab. */
export const findItem = (id: number, language: Language): QueryItem | undefined =>
  id === LOTTERY
    ? toQueryItem(lottery(language), id, 0)
    : findGroup(Math.floor(id / 100) % 100, Math.floor(id / 10_000), language).find(
        (item) => item.id === id,
      );

/**
 * Takes out the fields that need a new name or a condition; what remains in entry, such as title
 * and appRoute, goes into the record unchanged.
 */
function toQueryItem(
  { card, description, button, text, picture, queryUri, queryData, ...entry }: Entry,
  id: number,
  priority: number,
): QueryItem {
  // The text of a page travels only in here, and this object is added only when there is a card.
  // An entry with a text therefore needs a card too. Fields left undefined vanish in
  // JSON.stringify.
  const appearance: AppearanceInApp = {
    interstitialType: card,
    interstitialTitle: entry.title,
    interstitialSubtitle: entry.subtitle,
    interstitialDescription: description,
    interstitialCtaButtonLabel: button,
    textContent: text,
    showImageOnDetailPage: text && picture ? true : undefined,
  };
  // NoAction stands before the spread so that an entry with its own actionType replaces it.
  return {
    id,
    uri: '/queryitem/client',
    priority,
    actionType: ActionType.NoAction,
    ...entry,
    ctaButtonLabel: button,
    queryUri,
    // The app keeps an event list under the id that its query carries.
    queryData: queryUri === '/events' ? { queryItemId: id, ...queryData } : queryData,
    ...(picture && { images: [picture.src], mainImage: picture }),
    ...(card && { appearanceInAppJson: JSON.stringify(appearance) }),
  };
}
