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

export const sumUp = (vouchers: readonly ReservedVoucher[]): number =>
  vouchers.reduce((sum, { voucherAmount }) => sum + voucherAmount, 0);

/**
 * Those that are in a cart with this total. What was sent without an answer may have arrived, and the
 * oldest may be paid: it is whatever comes nearest to the total. A fee may be in that, and a voucher
 * taken for missing would be bought twice.
 */
export function findInCart(reserved: readonly ReservedVoucher[], total: number): ReservedVoucher[] {
  if (!total) return [];
  const answered = reserved.filter(({ isUnanswered }) => !isUnanswered);
  const [nearest = answered] = [reserved, answered]
    .flatMap((vouchers) => vouchers.map((_, paid) => vouchers.slice(paid)))
    .filter((vouchers) => sumUp(vouchers) <= total)
    .sort((one, other) => sumUp(other) - sumUp(one));
  return nearest.map((voucher) => ({ ...voucher, isUnanswered: false }));
}
