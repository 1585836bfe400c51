import { createReducer, on } from '@ngrx/store';
import { VoucherActions } from '../actions/voucher.actions';
import { initialVoucherPurchaseState } from '../state/membership.state';

export const voucherPurchaseReducer = createReducer(
  initialVoucherPurchaseState,
  on(VoucherActions.fetchTypes, (state) => ({ ...state, fetching: true })),
  on(VoucherActions.fetchTypesSuccess, (state, { voucherTypes }) => ({
    ...state,
    vouchersForUserPurchase: voucherTypes,
    fetching: false,
  })),
);
