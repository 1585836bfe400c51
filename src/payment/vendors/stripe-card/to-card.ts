/*
 * Turns the vendor's answers into the app's card record, where `pseudocardpan` holds the payment
 * method's id. Only a card for a purchase gets masked digits and an expiry date.
 */
import type { PaymentMethod, SetupIntent } from '@stripe/stripe-js';
import { CreditCardInfo } from '../../../store/model/payment';
import { EPaymentProcessingType } from '../../../store/model/payment.enums';

const NEW_CARD = {
  newCreditcard: true,
  paymentProcessingType: EPaymentProcessingType.StripeCC,
};
const HIDDEN_DIGITS = '●●●● '.repeat(3);

/**
 * Day 0 of a month is the last day of the one before: 2028 and 2 give `Date.UTC(2028, 2, 0)`, with
 * months counted from 0, so '2028-02-29'.
 */
export const toCardForPurchase = (
  { id, card }: PaymentMethod,
  saveCreditCard: boolean,
): CreditCardInfo => ({
  ...NEW_CARD,
  pseudocardpan: id,
  truncatedcardpan: HIDDEN_DIGITS + (card?.last4 ?? ''),
  expirationDate: card ? lastDayOf(card.exp_year, card.exp_month) : undefined,
  saveCreditCard,
});

export const toCardForAccount = ({ payment_method }: SetupIntent): CreditCardInfo => ({
  ...NEW_CARD,
  pseudocardpan: typeof payment_method === 'string' ? payment_method : (payment_method?.id ?? ''),
  saveCreditCard: true,
});

/** A card is good to the end of its month. */
const lastDayOf = (year: number, month: number): string =>
  new Date(Date.UTC(year, month, 0)).toISOString().slice(0, 10);
