/*
 * Turns the two cards that cost money into events, so that they can be bought the way a ticket is.
 * Each sale combines its own price and wording with the membership found under the same id in
 * `memberships`, which also supplies the name and the event id. The result is built once per
 * language when the module loads, so `memberships` and `houses` must be complete by then. Each
 * event carries a single performance, which holds the price, the presale period and the
 * memberships that open the way to it.
 */
import { EventItem } from '../../src/store/model/event';
import { Subscription } from '../../src/store/model/subscription';
import { pictureOf } from '../pictures/pictures';
import { toDate } from './calendar';
import { houses } from './houses';
import { BOX_CARD, memberships, SEASON_CARD } from './memberships';
import { toPartner } from './partners';
import { Language } from './programme';
import { toHtml } from './wording';

/**
 * Input for `toEvent`. The two text fields are named after the values of `Language`, because the
 * text is picked with the language as the key.
 */
interface Sale {
  /** What is sold, and which of the others one has to hold before. */
  sold: number;
  /**
   * Ids of memberships, not the objects; `toEvent` looks them up in the list of the language it is
   * building.
   */
  oneOf: number[];
  /**
   * In euros: the currency is added in `toEvent`, which passes the number on unchanged.
   */
  price: number;
  /**
   * Read by position, so the subtitle has to stay first.
   */
  de: [subtitle: string, text: string];
  en: [subtitle: string, text: string];
}

/**
 * Taken by position: the first and third entries of the German list, 81 and 83, with the second
 * one skipped. Reordering that list would put other ids here without any type error, and the sales
 * would then ask for the wrong memberships.
 */
const [FRIENDS, , YOUNG_STAGE] = memberships.de.map(({ id }) => id);

/**
 * Has to stand above `membershipEvents`, which maps over it while the module loads. `toEvent` may
 * stand below, since function declarations are hoisted.
 */
const SALES: Sale[] = [
  {
    sold: SEASON_CARD,
    oneOf: [FRIENDS],
    price: 240,
    de: [
      'Zehn Abende zum Preis von sieben',
      'Die Karte gilt in allen Häusern, auch für Premieren. Wer früh wählt, sitzt vorn.',
    ],
    en: [
      'Ten nights for the price of seven',
      'The card is good in every house, first nights too. Choose early and sit in front.',
    ],
  },
  {
    sold: BOX_CARD,
    oneOf: [FRIENDS, YOUNG_STAGE],
    price: 980,
    de: ['Vier Stühle, eine Tür', 'Samt, Spiegel und ein Haken für jeden Mantel.'],
    en: ['Four chairs, one door', 'Velvet, a mirror, and a hook for every coat.'],
  },
];

/** Memberships that are sold like tickets. No list shows them: the way there begins at the membership. */
export const membershipEvents: Record<Language, EventItem[]> = {
  de: SALES.map((sale) => toEvent(sale, 'de')),
  en: SALES.map((sale) => toEvent(sale, 'en')),
};

/**
 * Builds the event for one sale in one language. For the season card, 86 leads to the membership
 * with event id 8601, and its only performance becomes '860101'; the box card gives 8701 and
 * '870101'.
 */
function toEvent({ sold, oneOf, price, ...texts }: Sale, language: Language): EventItem {
  // Searches the list of the current language, so that labels inside the event match its texts.
  // The `!` only quiets the type checker: an id that is not in the list would come back as
  // undefined and fail at the first property read.
  const find = (wanted: number): Subscription =>
    memberships[language].find(({ id }) => id === wanted)!;
  const subscription = find(sold);
  // The link back from the membership to its event: the id is read from there, not written a
  // second time in `SALES`. A membership without that field would give NaN, so whatever is sold
  // here needs `soldBy` in its offer.
  const id = Number(subscription.purchaseableThroughEventId);
  // The first house stands in as host, partner and picture for both cards, although the season
  // card is good in every house. Changing the order of `houses` changes all three.
  const [house] = houses;
  // `texts` is what remains of the sale once the id, the requirements and the price are taken out,
  // that is, the two language entries.
  const [subtitle, text] = texts[language];
  // Used both as the date of the performance and as the end of its presale, so the two stay equal.
  const date = toDate(30, '12:00');
  // The membership goes in whole under `addSubscriptionAction`, next to the id that the event and
  // `basicEventInfo` share. The requirements are whole memberships too: the box card, with 81 and
  // 83 in `oneOf`, gets two entries, the season card one.
  return {
    id,
    basicEventInfo: {
      id,
      name: subscription.label,
      subtitle,
      hostId: house.id,
      hostName: house.name,
      partnerId: house.id,
      partnerName: house.name,
      timeZoneId: 'Europe/Berlin',
      type: 'SUBSCRIPTION',
      eventState: 'ACTIVE',
      full: pictureOf('house', house.id),
    },
    additionalEventInfo: {
      purchasable: true,
      partnerInformation: toPartner(house, language),
      addSubscriptionAction: { subscription },
    },
    eventDetails: { pressReview: toHtml(subtitle, text) },
    relevantPerformances: [
      {
        id: `${id}01`,
        date,
        presalesStart: toDate(-40, '10:00'),
        presalesEnd: date,
        seatPlanActive: false,
        lowestPrice: { price, currency: 'EUR' },
        requiredSubscriptionOptionRests: oneOf.map((other) => ({ subscription: find(other) })),
      },
    ],
  };
}
