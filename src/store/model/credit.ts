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
  label: string;
  amount: number;
  remaining: number;
}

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
  return Math.round((Math.max(0, tickets - unspent) + (cart - tickets)) * 100) / 100;
}
