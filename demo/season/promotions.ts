import { EventItem } from '../../src/store/model/event';
import { Promotion } from '../../src/store/model/promotion';
import { PromotionPosition } from '../../src/store/model/seat.enums';
import { toCategoryId } from '../box-office/prices';
import { Language } from './programme';
import { toHtml } from './wording';

/** A house offers it on all evenings: for every seat, or only for the cheapest. */
const PROMOTIONS = [
  {
    id: 7,
    hostId: 3,
    isForEverySeat: true,
    de: ['Studi-Abend', 'Für alle mit Studierendenausweis, auch an der Abendkasse.'],
    en: ['Student night', 'For everyone with a student card, at the box office too.'],
  },
  {
    id: 8,
    hostId: 5,
    isForEverySeat: false,
    de: ['Letzte Reihe', 'Hinten sieht man das ganze Bild und zahlt die Hälfte.'],
    en: ['Back row', 'From the back you see the whole picture, at half the price.'],
  },
];

export const promotionTags = (language: Language) =>
  PROMOTIONS.map(({ id, ...texts }) => ({ id, tagLabel: texts[language][0] }));

/** The event with what its house offers. Its seats have so many price categories. */
export function withPromotions(
  event: EventItem,
  categories: number,
  language: Language,
): EventItem {
  const offered = PROMOTIONS.filter(({ hostId }) => hostId === event.basicEventInfo.hostId);
  const promotions = offered.map(({ id, ...texts }) => toPromotion(id, texts[language]));
  const evenings = event.relevantPerformances!;
  return {
    ...event,
    relevantPerformances: evenings.map((performance, index) => ({
      ...performance,
      promotions,
      // The house points one of them out.
      promotedPerformance: offered.length > 0 && index === 1,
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
        offered.flatMap(({ id: b, isForEverySeat }) =>
          Array.from({ length: categories }, (_, category) => ({ a, b, c: toCategoryId(category) }))
            // The dearest come first.
            .slice(isForEverySeat ? 0 : -1),
        ),
      ),
      performancePromotionQuota: [],
    },
  };
}

const toPromotion = (id: number, [label, description]: string[]): Promotion => ({
  id,
  promotionLabel: label,
  tagLabel: label,
  promotionDescription: toHtml(description),
  promotionPosition: PromotionPosition.LIST,
  checksAssignedUser: false,
  subscriptionIds: [],
  quotaIds: [],
  highlightSeats: false,
  priority: 1,
});
