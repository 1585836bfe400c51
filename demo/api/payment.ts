/*
 * Takes a customer from the cart to an order: it shows how to pay, starts the order, tells its
 * state and lets it be approved or cancelled. Starting checks the login, an order under way, the
 * cart and the amount, in that order, before startOrder is called. Later calls name the order by a
 * number that is looked up among the orders of the session. Approving and cancelling both end the
 * waiting, with true or false as the outcome.
 */
import { remainingAfterCredits } from '../../src/store/model/credit';
import { StartOrderRequest, StartOrderResponse } from '../../src/store/model/payment';
import { EPaymentProcessingType } from '../../src/store/model/payment.enums';
import { User } from '../../src/store/model/user';
import { CARD_ENDINGS, storeCard } from '../accounts/cards';
import { findCredits, openCredits } from '../accounts/credits';
import { cartOf } from '../box-office/carts';
import {
  endWaiting,
  isOrdering,
  isRedirected,
  ordersOf,
  sheetSecret,
  startOrder,
  stateOf,
  walletNumber,
} from '../box-office/orders';
import { paymentOptions } from '../box-office/payment-info';
import { Address, ApiRequest } from '../contract';
import { ON_BOARD } from '../season/contact-forms';
import { Failure } from './failure';
import { visitor } from './visitor';

const { CC, StripeCC } = EPaymentProcessingType;

export const paymentAddresses: Address[] = [
  {
    at: 'GET /payment',
    type: 'payment',
    query: 'salesChannelKey',
    answer: ({ session, language }) => {
      // Throws a 400 if there is no cart to pay for, before the passenger check reads its
      // evenings.
      const { info, evenings } = findCart(session);
      checkPassenger(
        session.user,
        evenings.map(({ eventId }) => eventId),
      );
      // Since the cart was opened somebody may have logged in, or spent a credit.
      return {
        ...info,
        ...paymentOptions(session),
        existingCredits: info.existingCredits && openCredits(session.user, language),
      };
    },
  },
  {
    at: 'GET /payment/storables',
    type: 'payment',
    query: 'salesChannelKey',
    answer: () => ({ storablePaymentProcessingTypes: [StripeCC, CC] }),
  },
  {
    at: 'POST /booking/startorder',
    type: 'startorderrequest',
    body: `
      totalAmount currency sendPartnerNewsletter paymentProcessingType selectedCredits
      reservationKey creditCardInfo? selectedSofortBankingCountry? salesChannelKey`,
    answer: start,
  },
  {
    at: 'GET /booking/reservation/{orderId}',
    type: 'reservationitem-list',
    query: 'salesChannelKey',
    answer: (request) => ({ currentProcessState: stateOf(findOwnOrder(request)) }),
  },
  {
    at: 'POST /payment/confirm',
    type: 'paymentconfirmation',
    body: 'id paymentIntent',
    // The empty object is the whole reply; the order's state is not touched here.
    answer: () => ({}),
  },
  { at: 'POST /payment/approve/{orderId}', query: 'salesChannelKey', answer: approve },
  { at: 'POST /paypal/approve/{orderId}', query: 'salesChannelKey', answer: approve },
  {
    at: 'POST /payment/cancel/{orderId}',
    query: 'salesChannelKey',
    answer: (request) => {
      endWaiting(findOwnOrder(request), false);
      return {};
    },
  },
  {
    at: 'POST /payone/bluecode/cancel',
    type: 'json',
    query: 'orderId',
    answer: (request) => ({ cancelled: endWaiting(findOwnOrder(request), false) }),
  },
];

function start({
  body,
  session,
  language,
  origin,
}: ApiRequest<StartOrderRequest>): Partial<StartOrderResponse> {
  // An order of nobody could not be followed, and its tickets not found.
  visitor(session);
  // One order at a time: a session with an order under way is refused before its cart is looked
  // at.
  if (isOrdering(session))
    throw new Failure(400, { errorStatusLabel: 'ConcurrentBookingException' });
  const cart = findCart(session);
  // The key ties the request to the cart the app has seen; if another cart took its place, the two
  // differ.
  if (cart.info.reservationKey !== body.reservationKey)
    throw new Failure(400, { errorStatusLabel: 'INVALIDRESERVATION' });
  // The amount due is worked out anew from the cart and the credits found for this user, then
  // compared with what the app sent. The margin of half a cent absorbs floating-point noise: 79.99
  // against 80 is refused, 0.1 + 0.2 against 0.3 passes.
  const selectedCredits = findCredits(session.user, body.selectedCredits, language);
  const due = remainingAfterCredits(cart.info.reservation, selectedCredits);
  if (Math.abs(due - body.totalAmount) > 0.005)
    throw new Failure(400, { errorStatusLabel: 'invalid_amount' });

  // The last four digits of the card choose the outcome. Both special endings return before
  // storeCard and startOrder, so no card is stored and no order started.
  const ending = body.creditCardInfo?.truncatedcardpan?.slice(-4);
  if (ending === CARD_ENDINGS.declined) return { errorCode: 'card_declined' };
  if (ending === CARD_ENDINGS.dropped) return { clearPaymentMethod: true };
  if (body.creditCardInfo?.saveCreditCard) storeCard(session, body.creditCardInfo);
  // The spread comes first, so that the credits found above replace the selection sent in the
  // body.
  const order = startOrder(session, cart, { ...body, selectedCredits });
  const { id } = order;
  // If credits cover everything, due is 0 and no redirectUrl is given, even for a payment type
  // that is otherwise redirected.
  return {
    orderId: id,
    externalTransactionId: walletNumber(order),
    stripeClientSecret: sheetSecret(order),
    state: stateOf(order),
    redirectUrl:
      due && isRedirected(body.paymentProcessingType)
        ? `${origin}/demo/pay/${language}/${id}`
        : undefined,
  };
}

/** A ship has to know whom it carries. */
export function checkPassenger(user: User, eventIds: number[]): void {
  // Other events pass without a phone. The test asks whether the user object has the key, not what
  // it holds.
  if (eventIds.includes(ON_BOARD) && !('phone' in user))
    throw new Failure(400, { errorStatusLabel: 'MISSING_REQUIRED_CUSTOMER_VALUES' });
}

function findCart(session: ApiRequest['session']) {
  const cart = cartOf(session);
  // keep() is called on each use, as a cart may exist and no longer be held; both cases give the
  // same error.
  if (!cart?.keep()) throw new Failure(400, { errorStatusLabel: 'INVALIDRESERVATION' });
  return cart;
}

function approve(request: ApiRequest): void {
  endWaiting(findOwnOrder(request), true);
}

/** By the number that the app or the wallet has for it. */
function findOwnOrder({ params, query, session }: ApiRequest) {
  // Most addresses carry the number in the path, the bluecode one in the query. It is text either
  // way, hence String(own.id) in the comparison.
  const number = params['orderId'] ?? query.get('orderId');
  const order = ordersOf(session).find((own) =>
    [String(own.id), walletNumber(own)].includes(number),
  );
  if (!order) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return order;
}
