/*
 * Reads the voucher purchase slice of the root state; the selectors are memoized and return the
 * stored arrays themselves, not copies.
 */
import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';

const selectSlice = (state: RootState) => state.voucherPurchase;

export const VoucherPurchaseSelectors = {
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  selectVoucherTypes: createSelector(
    selectSlice,
    ({ vouchersForUserPurchase }) => vouchersForUserPurchase,
  ),
  selectReserved: createSelector(selectSlice, ({ reserved }) => reserved),
};
