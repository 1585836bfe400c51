import { EventItem } from '../../src/store/model/event';
import { PerformancePromotion, Promotion } from '../../src/store/model/promotion';
import { PromotionPosition } from '../../src/store/model/seat.enums';
import { toCategoryId } from '../box-office/prices';
import { Language } from './programme';
import { toHtml } from './wording';

const FRIENDS = 81;

interface Offer {
  id: number;
  hostId?: number;
  eventId?: number;
  /** Of the price. */
  share: number;
  /** All seats can be chosen for it, only the cheapest, or none by hand. */
  seats: 'all' | 'last' | 'none';
  /** Each ticket is for somebody who is a member. */
  subscriptionIds?: number[];
  /** The platform proposes it to so many people. */
  partySize?: number;
  /** Comes with this code only. */
  code?: string;
  de: [label: string, description: string];
  en: [label: string, description: string];
}

/** What lowers the price, in a house on all evenings or for one event. */
export const OFFERS: Offer[] = [
  {
    id: 7,
    hostId: 3,
    share: 0.5,
    seats: 'all',
    de: ['Studi-Abend', 'Für alle mit Studierendenausweis, auch an der Abendkasse.'],
    en: ['Student night', 'For everyone with a student card, at the box office too.'],
  },
  {
    id: 8,
    hostId: 5,
    share: 0.5,
    seats: 'last',
    de: ['Letzte Reihe', 'Hinten sieht man das ganze Bild und zahlt die Hälfte.'],
    en: ['Back row', 'From the back you see the whole picture, at half the price.'],
  },
  {
    id: 9,
    eventId: 101,
    share: 0.75,
    seats: 'all',
    subscriptionIds: [FRIENDS],
    de: ['Mitgliederpreis', 'Für Freunde des Hauses. Jedes Ticket gehört einer Person.'],
    en: ['Members’ price', 'For friends of the house. Each ticket belongs to one person.'],
  },
  {
    id: 10,
    eventId: 102,
    share: 0.9,
    seats: 'none',
    partySize: 3,
    de: ['Zu dritt ins Theater', 'Ab drei Tickets zahlen alle weniger.'],
    en: ['Three of us', 'From three tickets on, everyone pays less.'],
  },
  {
    id: 12,
    eventId: 307,
    share: 0.9,
    seats: 'none',
    partySize: 3,
    de: ['Hausgemeinschaft', 'Ab drei Stimmen zahlen alle weniger.'],
    en: ['The whole floor', 'From three votes on, everyone pays less.'],
  },
  {
    id: 11,
    share: 0.8,
    seats: 'none',
    code: 'ZUGABE',
    de: ['Zugabe', 'Mit dem Code aus dem Programmheft.'],
    en: ['Encore', 'With the code from the programme.'],
  },
];

export const promotionTags = (language: Language) =>
  OFFERS.filter(({ code }) => !code).map(({ id, ...texts }) => ({
    id,
    tagLabel: texts[language][0],
  }));

/** The event with what its house offers. Its seats have so many price categories. */
export function withPromotions(
  event: EventItem,
  categories: number,
  language: Language,
): EventItem {
  const offered = OFFERS.filter(
    ({ hostId, eventId }) => hostId === event.basicEventInfo.hostId || eventId === event.id,
  );
  const promotions = offered.map((offer) => toPromotion(offer, language));
  const evenings = event.relevantPerformances!;
  return {
    ...event,
    relevantPerformances: evenings.map((performance, index) => ({
      ...performance,
      promotions,
      // The house points one of them out.
      promotedPerformance: offered.some(({ hostId }) => hostId) && index === 1,
    })),
    basicEventInfo: {
      ...event.basicEventInfo,
      promotionTags: promotionTags(language).filter(({ id }) =>
        offered.some((promotion) => promotion.id === id),
      ),
    },
    performancePromotion: {
      promotions: Object.fromEntries(promotions.map((promotion) => [promotion.id, promotion])),
      performancePromotionEvent: evenings.flatMap(({ id: a }) =>
        offered.map(({ id: b }) => ({ a, b, c: event.id })),
      ),
      performancePromotionTicketCategory: evenings.flatMap(({ id: a }) =>
        offered.flatMap(({ id: b, seats }) =>
          Array.from({ length: categories }, (_, category) => ({ a, b, c: toCategoryId(category) }))
            // The dearest come first.
            .slice({ all: 0, last: -1, none: categories }[seats]),
        ),
      ),
      performancePromotionQuota: [],
    },
  };
}

/** What a code opens for one performance. */
export const promotionWithCode = (
  offer: Offer,
  eventId: number,
  performanceId: string,
  language: Language,
): PerformancePromotion => ({
  promotions: { [offer.id]: toPromotion(offer, language) },
  performancePromotionEvent: [{ a: performanceId, b: offer.id, c: eventId }],
  performancePromotionTicketCategory: [],
  performancePromotionQuota: [],
});

function toPromotion({ id, subscriptionIds = [], ...texts }: Offer, language: Language): Promotion {
  const [label, description] = texts[language];
  return {
    id,
    promotionLabel: label,
    tagLabel: label,
    promotionDescription: toHtml(description),
    promotionPosition: PromotionPosition.LIST,
    checksAssignedUser: subscriptionIds.length > 0,
    subscriptionIds,
    quotaIds: [],
    highlightSeats: false,
    priority: 1,
  };
}
