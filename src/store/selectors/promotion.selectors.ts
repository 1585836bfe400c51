/*
 * Works out which promotions apply to an event, a performance, a quota or the seat plan. The slice
 * keeps the promotions apart from three sets of relations, which tie them to events, ticket
 * categories and quotas; the selectors filter the relations by the ids asked for and keep the
 * promotions these name. `selectPromotionsForPerformance` is the core: the seat plan narrows its
 * result by the chosen quota and the cart, and `selectPromotionsWithQuotas` by the ticket
 * categories. Ids may be numbers or strings, so they are compared with `isSameId` or as keys.
 */
import { createSelector } from '@ngrx/store';
import { Map, Set } from 'immutable';
import { Id, isSameId, toKey } from '../model/key';
import { Promotion, PromotionRelation } from '../model/promotion';
import { toServerQuotaId } from '../model/quota';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';
import { PerformanceReservationSelectors } from './performance-reservation.selectors';
import { PricesSelectors } from './prices.selectors';
import { QuotaSelectors } from './quota.selectors';

const selectSlice = (state: RootState) => state.promotion;
const selectPromotions = createSelector(selectSlice, ({ promotions }) => promotions);
const selectEventRelations = createSelector(
  selectSlice,
  ({ performancePromotionEvent }) => performancePromotionEvent,
);
const selectCategoryRelations = createSelector(
  selectSlice,
  ({ performancePromotionTicketCategory }) => performancePromotionTicketCategory,
);
const selectQuotaRelations = createSelector(
  selectSlice,
  ({ performancePromotionQuota }) => performancePromotionQuota,
);

/** The promotions of these relations. A season has thousands of relations: each is read once. */
function relatedBy(
  relations: Set<PromotionRelation>,
  isWanted: (relation: PromotionRelation) => boolean,
): (promotion: Promotion) => boolean {
  // Collecting the keys first makes the test of a promotion a single set lookup. Several relations
  // of one promotion collapse into one key.
  const keys = relations.filter(isWanted).map(({ b }) => String(b));
  return ({ id }) => keys.has(toKey(id));
}

const selectPromotionsForPerformance = memoizeByJson((performanceId: Id, quotaId?: Id | null) =>
  createSelector(
    selectPromotions,
    selectEventRelations,
    selectQuotaRelations,
    (promotions, events, quotas) => {
      // Each `relatedBy` call filters its relations here, once per computation, and not again for
      // each promotion.
      const isOffered = relatedBy(events, ({ a }) => isSameId(a, performanceId));
      // Only the performance's own: one that knows no quotas keeps its promotions.
      const ownQuotas = quotas.filter(({ a }) => isSameId(a, performanceId));
      // Without a quota id each quota relation of the performance counts. With promotion 1 in
      // quota 10 and 2 in quota 20, no id finds both and 20 finds only promotion 2.
      const isInQuota = relatedBy(
        ownQuotas,
        ({ c }) => quotaId === undefined || quotaId === null || isSameId(c, quotaId),
      );
      // Tied to some quota of this performance, whichever one is chosen.
      const isLimited = relatedBy(ownQuotas, () => true);
      // Regular tickets have what is limited to no quota.
      const isForAll = (promotion: Promotion) =>
        ownQuotas.isEmpty() ||
        (!toServerQuotaId(quotaId ?? undefined) &&
          !promotion.quotaIds?.length &&
          !isLimited(promotion));
      // A relation to the performance is needed in any case; after that, one of the two reasons is
      // enough. A promotion without quotas is therefore dropped once quota 20 is chosen at a
      // performance that has quota relations.
      return promotions.filter(
        (promotion) => isOffered(promotion) && (isForAll(promotion) || isInQuota(promotion)),
      );
    },
  ),
);

/**
 * An empty set if the promotion has no category relation at this performance.
 */
const selectTicketCategoryIdsForPromotionId = memoizeByJson((promotionId: Id, performanceId: Id) =>
  createSelector(selectCategoryRelations, (relations) =>
    relations
      .filter(({ a, b }) => isSameId(a, performanceId) && isSameId(b, promotionId))
      .map(({ c }) => c),
  ),
);

export const PromotionSelectors = {
  selectPromotionsForEvent: memoizeByJson((eventId: Id) =>
    createSelector(selectPromotions, selectEventRelations, (promotions, relations) =>
      promotions.filter(relatedBy(relations, ({ c }) => isSameId(c, eventId))),
    ),
  ),
  selectPromotionsForPerformance,
  /** What the seat plan offers: for the chosen quota, and of a cart that requires some, only those. */
  selectPromotionsForSeatplan: memoizeByJson((performanceId: Id) =>
    createSelector(
      (state: RootState) => {
        // The quota is known only once the state is read, so the selector that depends on it is
        // picked in here and not when the outer one is built.
        const quotaId = QuotaSelectors.selectSelectedQuotaId(performanceId)(state);
        return selectPromotionsForPerformance(performanceId, quotaId)(state);
      },
      PerformanceReservationSelectors.selectSelected(performanceId),
      (promotions, selected) => {
        // Without a selected alternative in the cart nothing is offered, however many promotions
        // the performance has.
        if (!selected) return Map<string, Promotion>();
        const required = selected.requiredPromotions ?? [];
        // With nothing to narrow by, the same map is passed on, so its reference stays stable.
        if (!required.length || promotions.isEmpty()) return promotions;
        return promotions.filter(({ id }) =>
          required.some((promotion) => isSameId(promotion.id, id)),
        );
      },
    ),
  ),
  selectTicketCategoryIdsForPromotionId,
  selectPromotionsForPerformanceWithTicketCategoryId: memoizeByJson(
    (performanceId: Id, ticketCategoryId: Id, quotaId?: Id | null) =>
      createSelector(selectPromotions, selectCategoryRelations, (promotions, relations) =>
        promotions.filter(
          ({ id, quotaIds = [] }) =>
            relations.some(
              ({ a, b, c }) =>
                isSameId(a, performanceId) && isSameId(b, id) && isSameId(c, ticketCategoryId),
            ) &&
            (!quotaIds.length || quotaIds.some((held) => isSameId(quotaId, held))),
        ),
      ),
  ),
  selectPerformanceIds: memoizeByJson((promotionId: Id, eventId: Id) =>
    createSelector(selectEventRelations, (relations) =>
      relations
        .filter(({ b, c }) => isSameId(b, promotionId) && isSameId(c, eventId))
        .map(({ a }) => a),
    ),
  ),
  /** Promotions that hold for some seats, which the plan can show, and not for every one. */
  selectPromotionsWithQuotas: memoizeByJson((performanceId: Id) =>
    createSelector(
      selectPromotionsForPerformance(performanceId),
      selectCategoryRelations,
      PricesSelectors.selectDefaultPriceGroup(performanceId),
      (promotions, relations, defaultGroup) =>
        promotions.filter(({ id, quotaIds }) => {
          // Compares the categories the promotion covers with the ticket prices of the default
          // price group. If that has four prices, a promotion on three of them is kept, and one on
          // all four only if it has quota ids. Without any category it is left out. As long as
          // there is no default group, no count can equal its length, so a single category is
          // enough.
          const categories = relations.count(
            ({ a, b }) => isSameId(a, performanceId) && isSameId(b, id),
          );
          const isForAll = categories === defaultGroup?.ticketPrices.length;
          return categories > 0 && (!!quotaIds?.length || !isForAll);
        }),
    ),
  ),
};
