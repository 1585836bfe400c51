/*
 * Works out a cart reservation with its donation set, replaced or removed, as a new object that
 * leaves the given one unchanged.
 */
import { ContributionOption } from '../../src/store/model/contribution';
import { CartReservation, LineItem } from '../../src/store/model/payment-cart';

/** The cart with this donation in place of any other; without an amount there is none in it. */
export function withContribution(
  reservation: CartReservation,
  option?: ContributionOption,
  amount = 0,
): CartReservation {
  const { contributionItems = [], lineItems = [], executedShoppingCartAmount } = reservation;
  const before = contributionItems.reduce((sum, item) => sum + item.executedSalesPriceBrutto, 0);
  // Relies on donation lines standing last, one for each contribution item; the new line is
  // therefore appended at the end.
  const tickets = lineItems.slice(0, lineItems.length - contributionItems.length);
  const line: LineItem = {
    text1: option?.title,
    executedSalesPriceBruttoTotal: amount,
    showExecuted: true,
    currency: 'EUR',
  };
  // A total of 100 with a donation of 10 in it becomes 95 when the new amount is 5.
  return {
    ...reservation,
    executedShoppingCartAmount: executedShoppingCartAmount - before + amount,
    lineItems: amount ? [...tickets, line] : tickets,
    contributionItems:
      option && amount
        ? [{ contributionOptionId: option.id, executedSalesPriceBrutto: amount }]
        : [],
  };
}
