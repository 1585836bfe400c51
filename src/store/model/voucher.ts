/** A kind of voucher that can be bought. */
export interface VoucherType {
  id: number;
  label: string;
  currency: string;
}
