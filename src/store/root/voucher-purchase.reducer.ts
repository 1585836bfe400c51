import { createReducer, on } from '@ngrx/store';
import { initAction } from '../actions/init.actions';
import { PaymentActions } from '../actions/payment.actions';
import { VoucherActions } from '../actions/voucher.actions';
import { isCartExpired } from '../model/api-error';
import { isOfVouchers } from '../model/payment';
import { StorageKeys } from '../model/storage-keys';
import { isRecordList, readStored } from '../model/stored';
import { findInCart, ReservedVoucher } from '../model/voucher';
import { initialVoucherPurchaseState, VoucherPurchaseState } from '../state/membership.state';

export const voucherPurchaseReducer = createReducer(
  initialVoucherPurchaseState,
  on(initAction, (state, stored) => ({
    ...state,
    reserved:
      readStored<ReservedVoucher[]>(stored[StorageKeys.KEY_RESERVED_VOUCHERS], isRecordList) ??
      state.reserved,
  })),
  on(VoucherActions.fetchTypes, (state) => ({ ...state, fetching: true })),
  on(VoucherActions.fetchTypesSuccess, (state, { voucherTypes }) => ({
    ...state,
    vouchersForUserPurchase: voucherTypes,
    fetching: false,
  })),
  on(VoucherActions.updateReserved, (state, { reserved }) => ({ ...state, reserved })),
  on(PaymentActions.finished, (state, { keepsCheckout }) =>
    keepsCheckout ? state : emptyCart(state),
  ),
  on(PaymentActions.isBookableSuccess, (state, { paymentInfo }) => {
    if (!paymentInfo) return state;
    // A cart of something else has taken the place of theirs.
    if (!isOfVouchers(paymentInfo)) return emptyCart(state);
    const total = paymentInfo.reservation.executedShoppingCartAmount;
    return { ...state, reserved: findInCart(state.reserved, total) };
  }),
  on(PaymentActions.isBookableError, (state, { error, performanceId }) =>
    isCartExpired(error) && !performanceId ? emptyCart(state) : state,
  ),
);

function emptyCart(state: VoucherPurchaseState): VoucherPurchaseState {
  return { ...state, reserved: initialVoucherPurchaseState.reserved };
}
