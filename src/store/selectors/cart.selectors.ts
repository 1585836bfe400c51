import { createSelector } from '@ngrx/store';
import { maxTicketsInCart } from '../model/constants';
import { Id, toKey } from '../model/key';
import { CartPreferences } from '../state/booking.state';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.cart;
const selectStored = memoizeByJson((performanceId: Id) =>
  createSelector(selectSlice, ({ cartPreferences }) => cartPreferences.get(toKey(performanceId))),
);
const DEFAULT_PREFERENCES: CartPreferences = { numberOfTickets: 1, maxTicketsInCart };

export const CartSelectors = {
  isCartCollapsed: createSelector(selectSlice, ({ collapsed }) => collapsed),
  selectCartPreferences: memoizeByJson((performanceId: Id) =>
    createSelector(selectStored(performanceId), (stored) => stored ?? DEFAULT_PREFERENCES),
  ),
  selectNumberOfTickets: memoizeByJson((performanceId: Id) =>
    createSelector(selectStored(performanceId), (stored) => stored?.numberOfTickets),
  ),
  selectMaxTicketsInCartForPerformanceId: memoizeByJson((performanceId: Id) =>
    createSelector(selectStored(performanceId), (stored) => stored?.maxTicketsInCart),
  ),
  selectHighlightSeatsWithPromotionId: memoizeByJson((performanceId: Id) =>
    createSelector(selectStored(performanceId), (stored) => stored?.highlightSeatsWithPromotionId),
  ),
};
