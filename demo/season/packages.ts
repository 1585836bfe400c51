/*
 * Holds the packages as plain data and turns one of them into the shape that the store's model
 * describes. toPackage is the way through: it takes the texts of one language, works out the price
 * groups, derives the lowest price for the list from them, and numbers the slots. Those numbers
 * tie a package to its evenings, because a slot is found again by them. Several slots share one
 * object, so the offers have to be treated as read-only.
 */
import { PackagePriceRuleGroup } from '../../src/store/model/event';
import { Package } from '../../src/store/model/package';
import {
  PackageStatus,
  PackageType,
  SelectionRestrictionType,
} from '../../src/store/model/package.enums';
import { QueryItem } from '../../src/store/model/query-item';
import { CATEGORIES } from '../box-office/prices';
import { pictureOf } from '../pictures/pictures';
import { Genre } from '../pictures/posters';
import { minutesFromNow, toDate } from './calendar';
import { drinks } from './contact-forms';
import { memberships } from './memberships';
import { Language } from './programme';
import { BERLIN, HAMBURG } from './regions';
import { TAGS } from './tags';
import { toHtml } from './wording';

/** Evenings that are sold together, at one price. */
export interface Offer {
  /**
   * Also the base of the slot numbers, so a changed id changes all of those as well.
   */
  id: number;
  type: PackageType;
  picture: Genre;
  slots: Slot[];
  /** Of one ticket, in every evening: one for each category of seats, the dearest first. */
  prices: number[];
  /** One category for the whole package. Otherwise each seat has its price. */
  hasCategories?: boolean;
  /** The platform finds the seats. */
  picksSeats?: boolean;
  /** Everybody who comes along is asked first. */
  isNamed?: boolean;
  isOnOneDay?: boolean;
  isSoldOut?: boolean;
  /** Everybody has to be a friend of the house. */
  isForFriends?: boolean;
  /** The events that offer it beside their own tickets. */
  isShownAt?: number[];
  /**
   * Spread last in toPackage, so a field given here replaces the one worked out there, and
   * replaces it whole. It is a function because some fields depend on the language, and because a
   * date inside it, as in 507, is then worked out on each call.
   */
  more?: (language: Language) => Partial<Package>;
  /**
   * toPackage reads offer[language], so these two names have to match the values of Language.
   */
  de: OfferTexts;
  en: OfferTexts;
}

/** Filled with one evening: of these events, or of any of a genre in a region. */
export interface Slot {
  eventIds?: number[];
  sources?: { genres: Genre[]; regionId: number };
  optional?: boolean;
}

interface OfferTexts {
  title: string;
  subtitle: string;
  text: string;
  /** Further lines of its card. */
  lines: string[];
}

const { FIX, EVENTSELECTABLE, DATESELECTABLE } = PackageType;
/**
 * One object fills all three slots of 502, and its eventIds are also the isShownAt of that
 * package. An event added here is therefore selectable in each slot and offers the package beside
 * its own tickets, too.
 */
const operas = { eventIds: [903, 904, 902] };
/** One of each kind of hall: with galleries, quotas, free seating, and one that is very large. */
const favourites = { eventIds: [102, 303, 305, 502, 404, 703, 1301] };
const jazz = { eventIds: [402, 404, 405] };

/**
 * Worked out once, when the module loads, so that repeated calls of toPackage report the same
 * start. Written inside more, it would be worked out again on each call.
 */
const SALE_START = minutesFromNow(20);

/** One for each way through a package. */
export const OFFERS: Offer[] = [
  {
    id: 503,
    type: EVENTSELECTABLE,
    picture: 'concert',
    slots: [
      favourites,
      { sources: { genres: ['opera', 'theatre', 'ballet', 'jazz'], regionId: BERLIN.id } },
      favourites,
      favourites,
      favourites,
    ],
    prices: [48, 36, 29],
    hasCategories: true,
    more: () => ({
      searchable: true,
      showEventPreview: true,
      maxAmountOfPersons: 6,
      faqPage: 'package-faq.json',
    }),
    de: {
      title: 'Fünf Abende, Deine Wahl',
      subtitle: 'Das Abo für alle, die sich nicht entscheiden wollen',
      text: `Oper, Schauspiel, Tanz, Jazz: Fünfmal suchst Du aus, wohin es geht, wann und auf
        welche Plätze. Der Preis bleibt gleich.`,
      lines: ['Oper, Schauspiel, Tanz und Jazz', 'Bis zum Sommer'],
    },
    en: {
      title: 'Five evenings, your choice',
      subtitle: 'The subscription for everyone who would rather not decide',
      text: `Opera, drama, dance, jazz: five times you choose where to go, when, and which seats.
        The price stays the same.`,
      lines: ['Opera, drama, dance and jazz', 'Until summer'],
    },
  },
  {
    id: 502,
    type: EVENTSELECTABLE,
    picture: 'opera',
    slots: [operas, operas, operas],
    prices: [26],
    picksSeats: true,
    isShownAt: operas.eventIds,
    more: () => ({ showEventPreview: true }),
    de: {
      title: 'Dreimal Oper',
      subtitle: 'Such Dir drei Abende der Fleetoper aus',
      text: `Du wählst die Abende, wir suchen die besten Plätze nebeneinander. Nur einschlafen gilt
        nicht.`,
      lines: ['Drei Abende, beste Plätze'],
    },
    en: {
      title: 'Three times opera',
      subtitle: 'Pick three evenings at the Fleetoper',
      text: `You choose the evenings, we find the best seats beside each other. Only falling asleep
        is not allowed.`,
      lines: ['Three evenings, best seats'],
    },
  },
  {
    id: 504,
    type: DATESELECTABLE,
    picture: 'jazz',
    slots: [jazz, jazz, jazz, jazz],
    prices: [18],
    isSoldOut: true,
    de: {
      title: 'Freitags Jazz',
      subtitle: 'Vier Abende im Club Kolonnade',
      text: 'Vier Freitage, vier Bands, immer derselbe Barhocker.',
      lines: ['Vier Abende im Club Kolonnade'],
    },
    en: {
      title: 'Friday jazz',
      subtitle: 'Four evenings at Club Kolonnade',
      text: 'Four Fridays, four bands, always the same bar stool.',
      lines: ['Four evenings at Club Kolonnade'],
    },
  },
  {
    id: 501,
    type: FIX,
    picture: 'theatre',
    // The last one is on a ship, which has to know whom it carries.
    slots: [{ eventIds: [903] }, { eventIds: [1004] }, { eventIds: [1204], optional: true }],
    prices: [48, 36, 29],
    isShownAt: [903, 1004],
    more: () => ({ showEventPreview: true }),
    de: {
      title: 'Hafenpaket',
      subtitle: 'Eine Oper, ein Schauspiel, ein Wasserblick',
      text: 'Beide Häuser liegen an derselben Fähre. Das Ticket für die Überfahrt ist dabei.',
      lines: ['Eine Oper, ein Schauspiel', 'und wer mag, Jazz auf dem Schiff'],
    },
    en: {
      title: 'Harbour package',
      subtitle: 'One opera, one play, one view of the water',
      text: 'Both houses are on the same ferry line. The crossing is included.',
      lines: ['One opera, one play', 'and, if you like, jazz on a ship'],
    },
  },
  {
    id: 505,
    type: EVENTSELECTABLE,
    picture: 'family',
    slots: [
      { eventIds: [801, 802, 805] },
      { eventIds: [303, 503, 702] },
      { ...jazz, optional: true },
    ],
    prices: [24, 16],
    isOnOneDay: true,
    // The inner spread picks the object of the language: German sets a title and a comment,
    // English only the comment, which leaves titleEvent undefined.
    more: (language) => ({
      showEventPreview: true,
      maxAmountOfPersons: 4,
      customerForm: drinks(language),
      ...{
        de: {
          titleEvent: 'Ein Tag, zwei Bühnen',
          commentEvent: 'Alle Vorstellungen liegen an einem Tag.',
        },
        en: { commentEvent: 'All performances are on one day.' },
      }[language],
    }),
    de: {
      title: 'Ein Tag, zwei Bühnen',
      subtitle: 'Erst mit den Kindern, dann ohne',
      text: `Nachmittags ins Kindertheater, abends in die Stadt, und dazwischen Kakao. Wer dann
        noch wach ist, nimmt den Jazz dazu.`,
      lines: ['Nachmittag und Abend', 'Alles an einem Tag'],
    },
    en: {
      title: 'One day, two stages',
      subtitle: 'First with the children, then without',
      text: `The children’s theatre in the afternoon, the city in the evening, and cocoa in
        between. Add some jazz if you are still awake.`,
      lines: ['Afternoon and evening', 'All on one day'],
    },
  },
  {
    id: 506,
    type: EVENTSELECTABLE,
    picture: 'ballet',
    // The partner of 1104 never answers: its seats stay unconfirmed.
    slots: [
      { sources: { genres: ['ballet', 'concert'], regionId: HAMBURG.id } },
      { eventIds: [1001, 1102, 1104] },
    ],
    prices: [34, 26, 18],
    isNamed: true,
    // For English the condition is false, and spreading false adds nothing, so the two texts about
    // the person are absent then.
    more: (language) => ({
      maxAmountOfPersons: 2,
      ...(language === 'de' && {
        titlePerson: 'Wer kommt mit?',
        commentPerson: 'Eure Begleitung bekommt eine Mail und sagt zu.',
      }),
    }),
    de: {
      title: 'Zu zweit',
      subtitle: 'Zwei Abende, zwei Namen auf den Karten',
      text: 'Tanz oder Konzert, und danach noch einmal. Deine Begleitung muss nur Ja sagen.',
      lines: ['Zwei Abende für zwei'],
    },
    en: {
      title: 'For two',
      subtitle: 'Two evenings, two names on the tickets',
      text: 'Dance or a concert, and then once more. Your company only has to say yes.',
      lines: ['Two evenings for two'],
    },
  },
  {
    id: 507,
    type: EVENTSELECTABLE,
    picture: 'musical',
    slots: [{ eventIds: [202, 205] }, { eventIds: [302, 304] }],
    prices: [32, 22],
    isNamed: true,
    isForFriends: true,
    // Takes the first membership in the list of that language, so the order of that list decides
    // which one is required.
    more: (language) => ({
      maxAmountOfPersons: 4,
      subscriptions: [memberships[language][0]],
      minSubscriptionValidity: toDate(180, '23:59'),
    }),
    de: {
      title: 'Freundeskreis unterwegs',
      subtitle: 'Nur für Freunde des Hauses',
      text: 'Zwei Abende zum Freundschaftspreis. Wer mitkommt, gehört auch zum Freundeskreis.',
      lines: ['Für den Freundeskreis'],
    },
    en: {
      title: 'Friends on tour',
      subtitle: 'Only for friends of the house',
      text: 'Two evenings at a friendly price. Whoever comes along is one of the friends, too.',
      lines: ['For the Friends'],
    },
  },
  {
    id: 508,
    type: FIX,
    picture: 'cabaret',
    slots: [{ eventIds: [604] }, { eventIds: [606] }],
    prices: [19],
    more: () => ({ showEventPreview: true, presalesStart: SALE_START }),
    de: {
      title: 'Doppelt gelacht',
      subtitle: 'Zwei Abende auf der Kleinen Bühne',
      text: 'Der Vorverkauf beginnt gleich. Bis dahin bitte ernst bleiben.',
      lines: ['Zwei Abende Kabarett'],
    },
    en: {
      title: 'Laugh twice',
      subtitle: 'Two evenings at the Kleine Bühne',
      text: 'Tickets go on sale soon. Please keep a straight face until then.',
      lines: ['Two evenings of cabaret'],
    },
  },
];

export const findOffer = (id: number): Offer | undefined => OFFERS.find((offer) => offer.id === id);

/** Every slot has a number of its own: 5012 is the second one of the package 501. */
const toItemId = (offerId: number, index: number): number => offerId * 10 + 1 + index;
/**
 * The numbers depend on the position: 501 has 5011, 5012 and 5013. Moving a slot gives it another
 * number, and an id handed out before would then lead to a different slot. Up to ten slots stay
 * clear of the next package; an eleventh in 501 would be 5010 + 1 + 10 = 5021, which is the first
 * one of 502.
 */
export const slotsOf = ({ id, slots }: Offer): [itemId: number, slot: Slot][] =>
  slots.map((slot, index) => [toItemId(id, index), slot]);

/** The package as it stands in a list, without its events. */
export function toPackage(offer: Offer, language: Language): Package {
  // isShownAt has two readers. Here its mere presence turns on showPopup, so even an empty list
  // would do that; offersWith looks for the event inside it.
  const { id, type, picture, isOnOneDay, isSoldOut, isShownAt, more } = offer;
  const { title, subtitle, text, lines } = offer[language];
  const groups = toPriceRuleGroups(offer, language);
  // Needs the finished groups, because the price in the list is the lowest of their totals. For
  // 503 these are 240, 180 and 145, so the German line reads "ab 145 €". The default of 0 is there
  // for the optional type; toPriceRuleGroups sets a price in every group.
  const lowest = Math.min(...groups.map(({ minSalesPriceBrutto = 0 }) => minSalesPriceBrutto));
  const from = { de: `ab ${lowest} €`, en: `from €${lowest}` }[language];
  // The price follows the texts, and there are three places. Two lines, as in 503, put it third;
  // one line, as in 502, puts it second and leaves the third undefined. With three lines the price
  // would drop out of the list.
  const [listSubtitle1, listSubtitle2, listSubtitle3] = [...lines, from];
  return {
    id,
    type,
    title,
    subtitle,
    listSubtitle1,
    listSubtitle2,
    listSubtitle3,
    shortDescription: toHtml(text),
    description: toHtml(text, CONDITIONS[language]),
    images: [pictureOf(picture, id)],
    status: isSoldOut ? PackageStatus.UNAVAILABLE : PackageStatus.AVAILABLE,
    showPopup: !!isShownAt,
    packageItems: slotsOf(offer).map(([itemId, { optional, sources }]) => ({
      id: itemId,
      optional: !!optional,
      ...(sources && { queryItems: toQueryItems(sources, itemId, language) }),
    })),
    packageItemSelectionRestrictions: isOnOneDay
      ? [{ type: SelectionRestrictionType.SAME_DAY }]
      : [],
    useBestSeatReservation: !!offer.picksSeats,
    namedTicketAssignments: !!offer.isNamed,
    priceRuleGroups: groups,
    ...more?.(language),
  };
}

/** What it costs at least: optional evenings may be left out. */
function toPriceRuleGroups(offer: Offer, language: Language): PackagePriceRuleGroup[] {
  const { prices, hasCategories, slots } = offer;
  // Prices are for one evening, so they are multiplied by the evenings that must be taken. 501 has
  // three slots, one of them optional, and counts two.
  const evenings = slots.filter(({ optional }) => !optional).length;
  // With categories, a price gets the name at its own position in CATEGORIES, so both have to keep
  // the same order. Without them a single group carries the lowest price: for 501 that is 29 out
  // of 48, 36 and 29, and two evenings make 58.
  const groups = hasCategories
    ? prices.map((price, category) => ({ groupName: CATEGORIES[language][category], price }))
    : [
        {
          groupName: { de: 'Normalpreis', en: 'Full price' }[language],
          price: Math.min(...prices),
        },
      ];
  return groups.map(({ groupName, price }, index) => ({
    id: index + 1,
    groupName,
    isPriceRuleGroupAvailable: true,
    minSalesPriceBrutto: price * evenings,
    currency: 'EUR',
  }));
}

/**
 * Makes one item for each genre, so that a slot can be browsed genre by genre. The second slot of
 * 503 is 5032, and its four genres get 50320 to 50323; up to ten genres fit before the ids run
 * into those of the next slot. Region and tag are the same ones that listEvenings asks for, so a
 * change to one query belongs in the other as well.
 */
const toQueryItems = (
  { genres, regionId }: NonNullable<Slot['sources']>,
  itemId: number,
  language: Language,
): QueryItem[] =>
  genres.map((genre, index) => ({
    id: itemId * 10 + index,
    title: TAGS[genre][language],
    images: [pictureOf(genre, itemId + index).src],
    queryUri: '/events',
    queryData: {
      region: regionId,
      tagids: [TAGS[genre].id],
      allPerformances: true,
      additional: true,
    },
  }));

/** What an event offers beside its own tickets. */
export const offersWith = (eventId: number): Offer[] =>
  OFFERS.filter(({ isShownAt }) => isShownAt?.includes(eventId));

/**
 * A constant, unlike a function declaration, cannot be read before its line has run. toPackage
 * stands above it and therefore must not be called while this module is still loading.
 */
const CONDITIONS = {
  de: `Alle Karten kommen zusammen, sobald das Paket bezahlt ist. Einzelne Abende lassen sich
    danach nicht mehr tauschen.`,
  en: `All tickets arrive together as soon as the package is paid for. Single evenings cannot be
    exchanged after that.`,
};
