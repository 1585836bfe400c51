/*
 * Keeps the price groups of each performance together with the state of their loading. A fetch
 * empties the entry, so the prices of an earlier quota do not linger while new ones are on their
 * way; success fills it and sets loaded, an error leaves loaded false. The cases all go through
 * update, which changes the entry of one performance and starts from NO_PRICES where there is
 * none.
 */
import { createReducer, on } from '@ngrx/store';
import { PricesActions } from '../../store/actions/prices.actions';
import { Id, toKey } from '../../store/model/key';
import { withDefaultLast } from '../../store/model/price';
import {
  initialPricesState,
  PerformancePrices,
  PricesState,
} from '../../store/state/booking.state';

/**
 * One object shared by the empty entries, so it must be copied and not changed in place.
 */
const NO_PRICES: PerformancePrices = { ticketpriceGroups: [], fetching: false, loaded: false };

export const pricesReducer = createReducer(
  initialPricesState,
  on(PricesActions.fetch, (state, { performanceId }) =>
    update(state, performanceId, () => ({ ...NO_PRICES, fetching: true })),
  ),
  on(PricesActions.fetchSuccess, (state, { performanceId, ticketpriceGroups }) =>
    update(state, performanceId, () => ({
      ticketpriceGroups: withDefaultLast(
        (ticketpriceGroups ?? []).map((group) => ({
          ...group,
          ticketPrices: group.ticketPrices ?? [],
        })),
      ),
      fetching: false,
      loaded: true,
    })),
  ),
  on(PricesActions.fetchError, (state, { performanceId }) =>
    update(state, performanceId, (prices) => ({ ...prices, fetching: false, loaded: false })),
  ),
  on(PricesActions.clear, (state, { performanceId }) =>
    update(state, performanceId, () => NO_PRICES),
  ),
);

/**
 * A const below the reducer works because the cases call it only on dispatch, after the module has
 * loaded. The new state is built from pricesPerPerformance alone; a further field of PricesState
 * would have to be carried over here.
 */
const update = (
  { pricesPerPerformance }: PricesState,
  performanceId: Id,
  change: (prices: PerformancePrices) => PerformancePrices,
): PricesState => ({
  pricesPerPerformance: pricesPerPerformance.update(toKey(performanceId), NO_PRICES, change),
});
