import { isSameOrNone } from '../../store/model/key';
import {
  chosenCountry,
  hasExpired,
  isSameCard,
  PaymentInfo,
  pickPreferredCreditCard,
} from '../../store/model/payment';
import { PaymentState } from '../../store/state/payment.state';

/** A donation has no performance. */
const isSameCart = (one: PaymentInfo, other: PaymentInfo): boolean =>
  isSameOrNone(one.eventInfo?.selectedPerformance?.id, other.eventInfo?.selectedPerformance?.id);

/**
 * What the server suggests is for the first answer about a cart. After that the visitor's choice
 * stays, and so do the cards that only this checkout knows.
 */
export function takeAnswer(
  { paymentInfo: last, paymentMethod, selectedCreditCard }: PaymentState,
  next?: PaymentInfo | null,
): Omit<PaymentState, 'fetching'> {
  const stored = next?.existingCreditCardInfos ?? [];
  if (!next || !last || !isSameCart(last, next))
    return { paymentInfo: next ?? undefined, selectedCreditCard: pickPreferredCreditCard(stored) };
  const entered = (last.existingCreditCardInfos ?? []).filter(
    (card) => card.id === undefined && !stored.some((other) => isSameCard(card, other)),
  );
  const cards = [...stored, ...entered];
  return {
    paymentInfo: {
      ...next,
      existingCreditCardInfos: cards,
      newsletterSend: last.newsletterSend,
      selectedSofortBankingCountry: chosenCountry(last) ?? next.selectedSofortBankingCountry,
    },
    paymentMethod,
    selectedCreditCard:
      cards.find((card) => isSameCard(card, selectedCreditCard) && !hasExpired(card)) ??
      pickPreferredCreditCard(cards),
  };
}
