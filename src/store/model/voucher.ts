/** A kind of voucher that can be bought. */
export interface VoucherType {
  id: number;
  label: string;
  currency: string;
}

/** A voucher that waits in the cart until it is paid. */
export interface ReservedVoucher {
  voucherTypeId: number;
  voucherAmount: number;
  currency: string;
  /** It was sent, and may have arrived. */
  isUnanswered?: boolean;
}
