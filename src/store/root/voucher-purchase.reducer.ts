import { createReducer, on } from '@ngrx/store';
import { initAction } from '../actions/init.actions';
import { PaymentActions } from '../actions/payment.actions';
import { PerformanceReservationActions } from '../actions/performance-reservation.actions';
import { VoucherActions } from '../actions/voucher.actions';
import { hasStatusLabel } from '../model/api-error';
import { StorageKeys } from '../model/storage-keys';
import { isRecordList, readStored } from '../model/stored';
import { ReservedVoucher } from '../model/voucher';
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
  on(VoucherActions.reserved, (state, { voucher }) => ({
    ...state,
    reserved: [...state.reserved, voucher],
  })),
  on(PaymentActions.finished, emptyCart),
  // A cart of something else takes the place of theirs.
  on(
    PaymentActions.isBookable,
    PerformanceReservationActions.startSimplePurchaseFlow,
    (state, cart) => (isOfVouchers(cart) ? state : emptyCart(state)),
  ),
  on(PaymentActions.isBookableError, (state, { error, ...cart }) => {
    const isGone = hasStatusLabel(error, 'INVALIDRESERVATION');
    return isGone && isOfVouchers(cart) ? emptyCart(state) : state;
  }),
);

function emptyCart(state: VoucherPurchaseState): VoucherPurchaseState {
  return { ...state, reserved: initialVoucherPurchaseState.reserved };
}

/** Vouchers have neither an evening nor a partner. */
function isOfVouchers(cart: { performanceId?: unknown; partnerId?: unknown }): boolean {
  return !cart.performanceId && !cart.partnerId;
}
