/*
 * Turns the cart, the chosen method and the visitor's choices into the body that starts an order.
 * The amount left after credits steers what goes in: a card or a bank country is added only when
 * something remains to pay and the method is of that kind. The card is looked up in the cart
 * again, so a choice that no longer matches goes out as undefined.
 */
import { Credit, remainingAfterCredits } from '../../store/model/credit';
import {
  chosenCountry,
  CreditCardInfo,
  isSameCard,
  PaymentInfo,
  StartOrderRequest,
} from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';

const { CC, Sofort, StripeCC, StripeSofort } = EPaymentProcessingType;

export const isCard = (type: EPaymentProcessingType): boolean => type === StripeCC || type === CC;
export const isSofort = (type: EPaymentProcessingType): boolean =>
  type === StripeSofort || type === Sofort;

/** What the visitor has chosen beside the method. */
export interface PaymentChoice {
  credits: readonly Credit[];
  card?: CreditCardInfo;
}

/** As the cart lists it now. One that was refused or belongs to another method pays nothing. */
export const findChosenCard = (
  { existingCreditCardInfos }: PaymentInfo,
  type: EPaymentProcessingType,
  chosen?: CreditCardInfo,
): CreditCardInfo | undefined =>
  existingCreditCardInfos?.find(
    (card) => card.paymentProcessingType === type && isSameCard(card, chosen),
  );

export function toOrderRequest(
  paymentInfo: PaymentInfo,
  type: EPaymentProcessingType,
  { credits, card }: PaymentChoice,
): StartOrderRequest {
  // Zero is falsy, so when credits cover everything both conditional spreads below add nothing: a
  // StripeCC request with a total of 0 has no creditCardInfo key.
  const totalAmount = remainingAfterCredits(paymentInfo.reservation, credits);
  return {
    totalAmount,
    currency: paymentInfo.currency ?? paymentInfo.reservation.currency,
    sendPartnerNewsletter: !!paymentInfo.newsletterSend,
    paymentProcessingType: type,
    selectedCredits: [...credits],
    reservationKey: paymentInfo.reservationKey,
    ...(totalAmount && isCard(type) && { creditCardInfo: findChosenCard(paymentInfo, type, card) }),
    ...(totalAmount &&
      isSofort(type) && { selectedSofortBankingCountry: chosenCountry(paymentInfo) }),
  };
}
