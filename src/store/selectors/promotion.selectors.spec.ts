/*
 * Runs the promotion selectors on a hand-built state and compares the ids of the promotions they
 * return. The reducers' initial state fills the other slices, the promotion slice is replaced as a
 * whole, and the seat plan test lays a cart over it. Ids are passed both as numbers and as
 * strings, since the selectors have to treat them alike.
 */
import { combineReducers } from '@ngrx/store';
import { Map, Set } from 'immutable';
import { Id } from '../model/key';
import {
  PerformancePromotionEvent,
  PerformancePromotionQuota,
  PerformancePromotionTicketCategory,
  Promotion,
} from '../model/promotion';
import { ReceivedAlternative, toPerformanceReservation } from '../model/reservation';
import { rootReducers } from '../root/root.reducers';
import { RootState } from '../state/root.state';
import { PromotionSelectors } from './promotion.selectors';

/**
 * With an undefined state each reducer starts from its own initial state.
 */
const initial = combineReducers(rootReducers)(undefined, { type: '' });
const promotion = (id: number): Promotion => ({ id, promotionLabel: `Promotion ${id}` });

/** Faust has two performances: 71 sells to quotas and everybody, 72 knows no quotas. */
const state: RootState = {
  ...initial,
  promotion: {
    promotions: Map([1, 2, 3, 4].map((id) => [String(id), promotion(id)])),
    performancePromotionEvent: Set([
      PerformancePromotionEvent({ a: '71', b: 1, c: 7 }),
      PerformancePromotionEvent({ a: '71', b: 2, c: 7 }),
      PerformancePromotionEvent({ a: '72', b: 3, c: 7 }),
      PerformancePromotionEvent({ a: '71', b: 4, c: 7 }),
    ]),
    performancePromotionTicketCategory: Set([
      PerformancePromotionTicketCategory({ a: '71', b: 1, c: 100 }),
    ]),
    performancePromotionQuota: Set([
      PerformancePromotionQuota({ a: '71', b: 1, c: 10 }),
      PerformancePromotionQuota({ a: '71', b: 2, c: 20 }),
    ]),
  },
};
/**
 * Sorted, so that the tests do not depend on the order of the map.
 */
const idsOf = (promotions: Map<string, Promotion>) => [...promotions.keys()].sort();

describe('promotions', () => {
  const { selectPromotionsForPerformance, selectPromotionsForSeatplan } = PromotionSelectors;

  // At performance 71, promotion 1 is tied to quota 10 and promotion 2 to quota 20, while 4 is
  // tied to none. Without a quota all three are found; -1 leaves only 4, and 20 leaves only 2.
  // Quota 30 has no relation, so nothing remains. Performance 72 keeps promotion 3 because it has
  // no quota relations at all.
  it.each<[performanceId: Id, quotaId: Id | undefined, promotions: string[]]>([
    [71, undefined, ['1', '2', '4']],
    [71, -1, ['4']],
    ['71', 20, ['2']],
    ['71', 30, []],
    ['72', undefined, ['3']],
  ])('of performance %s in quota %s are %j', (performanceId, quotaId, promotions) => {
    const selected = selectPromotionsForPerformance(performanceId, quotaId)(state);
    expect(idsOf(selected)).toEqual(promotions);
  });

  it('of an event are those of all its performances', () => {
    expect(idsOf(PromotionSelectors.selectPromotionsForEvent('7')(state))).toEqual([
      '1',
      '2',
      '3',
      '4',
    ]);
    // Promotion 3 is related to a single performance of event 7.
    expect([...PromotionSelectors.selectPerformanceIds(3, 7)(state)]).toEqual(['72']);
  });

  it('on the seat plan are those that the cart requires', () => {
    const withCart = (selected?: ReceivedAlternative): RootState => ({
      ...state,
      performanceReservation: {
        fetching: false,
        reservations: Map([['71', toPerformanceReservation({ selected })]]),
      },
    });
    const offered = (...cart: Parameters<typeof withCart>) =>
      idsOf(selectPromotionsForSeatplan(71)(withCart(...cart)));
    // Without a selected alternative nothing is offered. One that requires nothing leaves the full
    // offer, and one that requires promotion 2 narrows it to that.
    expect(offered()).toEqual([]);
    expect(offered({})).toEqual(['1', '2', '4']);
    expect(offered({ requiredPromotions: [promotion(2)] })).toEqual(['2']);
  });
});
