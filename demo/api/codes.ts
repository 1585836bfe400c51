/*
 * Checks and redeems the codes a visitor types in. validate only tells a promotion from a credit
 * and changes nothing; the client then redeems by one of two addresses. A promotion reprices the
 * seats the session already holds, and the cart if it is for the same performance, while a credit
 * is added to the user's account. Codes are compared in upper case throughout, so the tables must
 * hold them that way.
 */
import { SpecialCodeType } from '../../src/store/model/seat.enums';
import { SpecialCode } from '../../src/store/model/special-code';
import { addCredit, openCredits } from '../accounts/credits';
import { cartOf, isFor, toBookedEvening } from '../box-office/carts';
import { heldBy, hold } from '../box-office/evenings';
import { toPaymentInfo } from '../box-office/payment-info';
import { Address, ApiRequest } from '../contract';
import { OFFERS, promotionWithCode } from '../season/promotions';
import { Failure } from './failure';
import { price } from './reservations';
import { findEvening } from './seatplan';

/**
 * Codes already used up, by the email address of the user. Only credits are entered here, and the
 * map lasts as long as the process.
 */
const redeemed = new Map<string, Set<string>>();

/** What a code is good for; "ZUGABE" of promotions.ts lowers the price. */
const VOUCHERS: Record<string, 'credit' | 'ended' | 'onlyOnWednesdays' | undefined> = {
  DANKE25: 'credit',
  // Known at first, and refused when it is redeemed.
  VERGRIFFEN: 'ended',
  MITTWOCH: 'onlyOnWednesdays',
};

export const codeAddresses: Address[] = [
  {
    at: 'GET /credit/open',
    query: 'salesChannelKey',
    answer: ({ session, language }) => ({ items: openCredits(session.user, language) }),
  },
  {
    at: 'GET /specialcode/validate',
    query: 'specialCode performanceId? salesChannelKey',
    answer: validate,
  },
  {
    at: 'GET /specialcode/redeem/promotion',
    query: 'specialCode performanceId? salesChannelKey',
    answer: redeemPromotion,
  },
  {
    at: 'GET /specialcode/redeem/credit',
    query: 'specialCode salesChannelKey',
    answer: redeemCredit,
  },
];

const codeOf = ({ query }: ApiRequest): string => query.get('specialCode')!.toUpperCase();
const offerFor = (specialCode: string) => OFFERS.find(({ code }) => code === specialCode);

function validate(request: ApiRequest): SpecialCode {
  const specialCode = codeOf(request);
  // Offers come first, so a code that stood in both tables would count as a promotion.
  if (offerFor(specialCode)) return { type: SpecialCodeType.PROMOTION, specialCode };
  const use = VOUCHERS[specialCode];
  if (use === 'onlyOnWednesdays')
    throw new Failure(400, {
      errorStatusLabel: 'PROMONOTAPPLICABLE',
      promotionClientDescription: {
        de: 'Gilt nur für Vorstellungen am Mittwoch.',
        en: 'For performances on Wednesdays only.',
      }[request.language],
    });
  // Only a code missing from the table stops here. One marked 'ended' is a non-empty string,
  // passes, and is turned down in redeemCredit.
  if (!use) throw new Failure(400, { errorStatusLabel: 'INVALIDCODE' });
  return { type: SpecialCodeType.CREDIT, specialCode };
}

/** Lowers the price of every ticket without another promotion. */
function redeemPromotion(request: ApiRequest): SpecialCode {
  const { session, language, query } = request;
  const promotionCode = codeOf(request);
  const offer = offerFor(promotionCode);
  const performanceId = query.get('performanceId') ?? '';
  // findEvening is given the id as a path parameter, though at this address it arrives in the
  // query.
  const evening = findEvening({ ...request, params: { performanceId } });
  const held = heldBy(evening, session);
  if (!offer || !held) throw new Failure(400, { errorStatusLabel: 'PROMONOTAPPLICABLE' });
  // Works on copies, so the held seats stay as they are until hold is called. A seat that already
  // has a promotion keeps it, which also makes redeeming the same code twice harmless to the ids.
  const seatReservations = [...(held.selected.seatReservations ?? [])].map((seat) => ({
    ...seat,
    promotionId: seat.promotionId ?? offer.id,
  }));
  const selected = price(evening, { ...held.selected, seatReservations }, request);
  // Pricing comes before holding, so that the held selection, the payment info and the cart below
  // are all built from the same new prices.
  hold(evening, session, held.places, selected);
  const { reservation } = toPaymentInfo(evening, selected, language, session);
  // Whoever is in the checkout pays the new price there, and has it on the ticket.
  const cart = cartOf(session);
  if (isFor(cart, performanceId)) {
    cart.info.reservation = reservation;
    cart.evenings = [toBookedEvening(evening, selected)];
  }
  return {
    promotionCode,
    performancePromotion: promotionWithCode(offer, evening.eventId, performanceId, language),
    performanceReservationWrapper: { selected, alternatives: [] },
    reservation,
  };
}

function redeemCredit(request: ApiRequest): SpecialCode {
  const { session, language } = request;
  const voucherCode = codeOf(request);
  const own = redeemed.get(session.user.email ?? '') ?? new Set();
  // Stored before the check, so that the code added further down lands in the set the map knows.
  redeemed.set(session.user.email ?? '', own);
  // DANKE25 passes once; the second time it is in the set and fails. Unknown and ended codes get
  // the same answer.
  if (own.has(voucherCode) || VOUCHERS[voucherCode] !== 'credit')
    throw new Failure(400, { errorStatusLabel: 'ALREADYUSED' });
  own.add(voucherCode);
  const texts = { de: 'Gutschein DANKE25', en: 'Voucher DANKE25' };
  // Amount and text are fixed because DANKE25 is the one code marked 'credit'. A second such code
  // would need its own.
  return { voucherCode, credit: addCredit(session.user, { credits: 25, ...texts }, language) };
}
