/*
 * Checks which card the checkout suggests and when two card records count as one.
 */
import { CreditCardInfo, isSameCard, pickPreferredCreditCard } from './payment';
import { PAYMENTINFOSTATE } from './payment.enums';

it('suggests the preferred card, and never one that has run out', () => {
  const { ACTIVE, INACTIVE } = PAYMENTINFOSTATE;
  const card = (pseudocardpan: string, paymentInfoState: PAYMENTINFOSTATE, preferred = false) => ({
    pseudocardpan,
    paymentInfoState,
    preferred,
  });
  const first = card('first', ACTIVE);
  const expired = card('expired', INACTIVE, true);
  const preferred = card('preferred', ACTIVE, true);
  // The expired card is preferred too, but the filter for ACTIVE drops it before preference is
  // looked at.
  expect(pickPreferredCreditCard([first, expired, preferred])).toBe(preferred);
  expect(pickPreferredCreditCard([expired, first])).toBe(first);
  expect(pickPreferredCreditCard([expired])).toBeUndefined();
});

// In the first row one side has no id, so the equal pseudocardpan decides; in the second both lack
// one, and two missing values are no match.
it.each<[string, Partial<CreditCardInfo>, Partial<CreditCardInfo>, boolean]>([
  ['has been stored since', { pseudocardpan: 'a' }, { id: 1, pseudocardpan: 'a' }, true],
  ['has another number', { id: 1 }, { id: 2 }, false],
])('tells whether a card that %s is the same', (_, one, other, isSame) => {
  expect(isSameCard(one as CreditCardInfo, other as CreditCardInfo)).toBe(isSame);
});
