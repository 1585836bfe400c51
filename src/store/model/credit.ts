import { CartReservation } from './payment-cart';

/** Money on the customer's account, from a voucher or a bonus. */
export interface Credit {
  id: number;
  label: string;
  credits: number;
  spentCredits: number;
  minimumPayment?: number;
  expirationDate?: string;
  currency: string;
}

/** What a credit does for the current cart. */
export interface AppliedCredit {
  id: number;
  label: string;
  /** What it pays now. */
  amount: number;
  /** What it keeps for another time. */
  remaining: number;
  currency: string;
}

const toCents = (amount: number): number => Math.round(amount * 100);

/** The chosen credits pay one after the other until the tickets are paid. */
export function applyCredits(ticketAmount: number, credits: Iterable<Credit>): AppliedCredit[] {
  // In whole cents: 59.70 less three times 19.90 would leave a trace of money.
  let due = toCents(ticketAmount);
  return Array.from(credits, ({ id, label, currency, credits: value, spentCredits }) => {
    const unspent = toCents(value - spentCredits);
    const amount = Math.min(unspent, due);
    due -= amount;
    return { id, label, currency, amount: amount / 100, remaining: (unspent - amount) / 100 };
  });
}

/** Some credits are for larger orders only. */
export const isUsableFor = ({ minimumPayment }: Credit, ticketAmount: number): boolean =>
  toCents(minimumPayment ?? 0) <= toCents(ticketAmount);

/**
 * What is left to pay: credits pay for tickets only, the rest of the cart is always due.
 * Rounded to the cent, or a fully covered cart would still ask for a card.
 */
export function remainingAfterCredits(
  { executedTicketPriceAmount: tickets, executedShoppingCartAmount: cart }: CartReservation,
  selectedCredits: Iterable<Pick<Credit, 'credits' | 'spentCredits'>>,
): number {
  let unspent = 0;
  for (const { credits, spentCredits } of selectedCredits) unspent += credits - spentCredits;
  return toCents(Math.max(0, tickets - unspent) + (cart - tickets)) / 100;
}
