import { combineReducers } from '@ngrx/store';
import { OrderedMap, Set } from 'immutable';
import { remainingAfterCredits } from '../model/credit';
import { PaymentInfo } from '../model/payment';
import { toCartReservation } from '../model/payment-cart';
import { rootReducers } from '../root/root.reducers';
import { PaymentSelectors } from './payment.selectors';

const initial = combineReducers(rootReducers)(undefined, { type: '' });

describe('paying with credits', () => {
  it.each([
    // As floating point numbers the three credits miss the price by a hair.
    ['three credits that cover the tickets', 59.7, 59.7, [19.9, 19.9, 19.9], 0],
    ['credits worth more than the tickets', 40, 45, [50], 5],
    ['a credit that covers a part', 40, 45, [10], 35],
    ['no credit', 40, 45, [], 45],
  ])('leaves the rest to pay: %s', (_what, tickets, cart, credits, rest) => {
    const reservation = { executedTicketPriceAmount: tickets, executedShoppingCartAmount: cart };
    const selected = credits.map((amount, id) => ({
      id,
      label: 'Gutschein',
      currency: 'EUR',
      credits: amount + 5,
      spentCredits: 5,
    }));
    expect(remainingAfterCredits(reservation, selected)).toBe(rest);

    const state = {
      ...initial,
      payment: {
        fetching: false,
        paymentInfo: { reservation, paymentProcessingTypes: [] } satisfies PaymentInfo,
      },
      credits: {
        fetching: false,
        credits: OrderedMap(selected.map((credit) => [String(credit.id), credit])),
        selectedCredits: Set(selected.map(({ id }) => String(id))),
      },
    };
    expect(PaymentSelectors.payableWithCredits(state)).toBe(rest === 0);
  });

  it('leaves all of a donation to pay, also where the server names no sum of tickets', () => {
    const reservation = toCartReservation({ executedShoppingCartAmount: 20 });
    expect(remainingAfterCredits(reservation, [{ credits: 25, spentCredits: 0 }])).toBe(20);
  });
});
