interface Fee {
  fee?: number;
  feeInclusive?: boolean;
}

/** What a ticket costs in the end: its price may hold the fee already. */
export const priceWithFee = (price: number, { fee = 0, feeInclusive }: Fee): number =>
  feeInclusive ? price : price + fee;
