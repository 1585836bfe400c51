/*
 * Actions for vouchers: one pair loads the voucher types, and updateReserved hands over the
 * reserved ones as a read-only list.
 */
import { createAction, props } from '@ngrx/store';
import { ReservedVoucher, VoucherType } from '../model/voucher';

export const VoucherActions = {
  fetchTypes: createAction('[Voucher] Fetch Types'),
  fetchTypesSuccess: createAction(
    '[Voucher] Fetch Types Success',
    props<{ voucherTypes: VoucherType[] }>(),
  ),
  updateReserved: createAction(
    '[Voucher] Update Reserved',
    props<{ reserved: readonly ReservedVoucher[] }>(),
  ),
};
