import { CreditCardInfo, PayoneRequestInfo } from '../../src/store/model/payment';
import { EPaymentProcessingType, PAYMENTINFOSTATE } from '../../src/store/model/payment.enums';
import { toDate } from '../season/calendar';
import { Session } from './sessions';

/** What becomes of an order that is paid with a card, by its last four digits. */
export const CARD_ENDINGS = {
  accepted: '4242',
  expired: '0069',
  /** The bank says no at once. */
  declined: '0002',
  /** The vendor doesn't know the card any more. */
  dropped: '0341',
  /** The bank says no when the money is to be booked. */
  notCaptured: '0119',
  slow: '0259',
  /** Everything is fine but the e-mail. */
  withoutMail: '0077',
} as const;

/** What the card fields (demo/card-fields/) are told of the shop. */
export const PAYONE_REQUEST: PayoneRequestInfo = {
  requestType: 'creditcardcheck',
  responseType: 'JSON',
  mode: 'test',
  mid: '10001',
  aid: '10002',
  portalid: '2000001',
  encoding: 'UTF-8',
  storecarddata: 'yes',
  hash: 'demo',
};

const cards = new Map<string, CreditCardInfo[]>();
let lastCardId = 500;

/**
 * The cards on an account. The visitor "cards@demo.test" has one for each ending, so that everything
 * that can happen to an order can be tried; all others have one that works and one that has expired.
 */
export function cardsOf({ user }: Session): CreditCardInfo[] {
  const email = user.email ?? '';
  const endings = email.startsWith('cards')
    ? Object.values(CARD_ENDINGS)
    : [CARD_ENDINGS.accepted, CARD_ENDINGS.expired];
  const own = cards.get(email) ?? endings.map(createCard);
  cards.set(email, own);
  return own;
}

/** Puts a new card on the account. */
export function storeCard(session: Session, card: CreditCardInfo): CreditCardInfo {
  const stored: CreditCardInfo = {
    ...card,
    id: ++lastCardId,
    // The vendor knows it by the number that it has given out.
    truncatedcardpan: card.truncatedcardpan ?? '●●●● ●●●● ●●●● 4242',
    paymentInfoState: PAYMENTINFOSTATE.ACTIVE,
    saveCreditCard: false,
    newCreditcard: false,
  };
  cardsOf(session).push(stored);
  return stored;
}

function createCard(ending: string): CreditCardInfo {
  const hasExpired = ending === CARD_ENDINGS.expired;
  return {
    id: ++lastCardId,
    pseudocardpan: `pm_demo_${lastCardId}`,
    truncatedcardpan: `●●●● ●●●● ●●●● ${ending}`,
    expirationDate: toDate(hasExpired ? -40 : 900, '12:00').slice(0, 10),
    paymentInfoState: hasExpired ? PAYMENTINFOSTATE.INACTIVE : PAYMENTINFOSTATE.ACTIVE,
    preferred: ending === CARD_ENDINGS.accepted,
    paymentProcessingType: EPaymentProcessingType.StripeCC,
    saveCreditCard: false,
    newCreditcard: false,
  };
}
