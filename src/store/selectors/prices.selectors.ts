/*
 * Looks up the price groups of a performance and the ticket prices in them. The lookups go through
 * `selectEntry`, the performance's record in the prices slice. For a seat the path has two steps:
 * the seat names its price group, and within that group its ticket category picks the price. A
 * performance without an entry counts as neither fetching nor loaded.
 */
import { createSelector } from '@ngrx/store';
import { Id, isSameId, toKey } from '../model/key';
import { AppTicketPrice } from '../model/price';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';
import { SeatplanSelectors } from './seatplan.selectors';

/**
 * One shared array, so a performance without prices gives the same reference each time and the
 * selectors built on it need not recompute.
 */
const NO_PRICES: AppTicketPrice[] = [];
const selectEntry = memoizeByJson((performanceId: Id) =>
  createSelector(
    (state: RootState) => state.prices,
    ({ pricesPerPerformance }) => pricesPerPerformance.get(toKey(performanceId)),
  ),
);
const selectPricesForPerformance = memoizeByJson((performanceId: Id) =>
  createSelector(selectEntry(performanceId), (entry) => entry?.ticketpriceGroups ?? NO_PRICES),
);
/**
 * Undefined as long as the seat is not in the seat plan's state or no group of the performance has
 * its id.
 */
const selectPriceGroupBySeatId = memoizeByJson((performanceId: Id, seatId: Id) =>
  createSelector(
    selectPricesForPerformance(performanceId),
    SeatplanSelectors.selectSeat(seatId),
    (groups, seat) => seat && groups.find(({ id }) => id === seat.priceGroupId),
  ),
);

/**
 * `selectTicketPriceBySeatId` reads the seat again besides its group, because the group alone does
 * not tell the category. A seat with category 100 gets the group's price for 100, or undefined if
 * the group has none.
 */
export const PricesSelectors = {
  isFetching: memoizeByJson((performanceId: Id) =>
    createSelector(selectEntry(performanceId), (entry) => entry?.fetching ?? false),
  ),
  isLoaded: memoizeByJson((performanceId: Id) =>
    createSelector(selectEntry(performanceId), (entry) => entry?.loaded ?? false),
  ),
  selectPricesForPerformance,
  selectPriceGroupById: memoizeByJson((performanceId: Id, priceGroupId: Id) =>
    createSelector(selectPricesForPerformance(performanceId), (groups) =>
      groups.find(({ id }) => isSameId(id, priceGroupId)),
    ),
  ),
  selectDefaultPriceGroup: memoizeByJson((performanceId: Id) =>
    createSelector(selectPricesForPerformance(performanceId), (groups) =>
      groups.find(({ defaultPriceGroup }) => defaultPriceGroup),
    ),
  ),
  selectPriceGroupBySeatId,
  selectTicketPriceBySeatId: memoizeByJson((performanceId: Id, seatId: Id) =>
    createSelector(
      selectPriceGroupBySeatId(performanceId, seatId),
      SeatplanSelectors.selectSeat(seatId),
      (group, seat) =>
        group?.ticketPrices.find(
          ({ ticketCategoryId }) => ticketCategoryId === seat?.ticketCategoryId,
        ),
    ),
  ),
};
