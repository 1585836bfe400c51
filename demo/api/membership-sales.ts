/*
 * Turns the purchase of a membership into a cart with one ticket and no evenings. The performance
 * id is looked up among the membership events; a hit gives the title, price and line item of the
 * payment info, and opening the cart returns the answer. The membership itself is not requested
 * here but by the sell function handed over with the cart.
 */
import { PaymentInfo } from '../../src/store/model/payment';
import { BookingType } from '../../src/store/model/payment.enums';
import { requestMembership } from '../accounts/memberships';
import { openCart } from '../box-office/carts';
import { paymentOptions } from '../box-office/payment-info';
import { ApiRequest } from '../contract';
import { membershipEvents } from '../season/membership-events';

/** Puts a membership into the cart; undefined when the performance is one on a stage. */
export function sellMembership({ params, session, language }: ApiRequest): PaymentInfo | undefined {
  const isAsked = ({ id }: { id: string }) => id === params['performanceId'];
  const event = membershipEvents[language].find(({ relevantPerformances }) =>
    relevantPerformances?.some(isAsked),
  );
  const selectedPerformance = event?.relevantPerformances?.find(isAsked);
  if (!event || !selectedPerformance) return undefined;
  const { name, subtitle } = event.basicEventInfo;
  // An event without a lowest price is sold for 0 EUR.
  const { price = 0, currency = 'EUR' } = selectedPerformance.lowestPrice ?? {};
  const item = { text1: name, text2: subtitle, showExecuted: true, currency };
  const info: PaymentInfo = {
    title: name,
    currency,
    numberOfTickets: 1,
    eventInfo: { ...event, selectedPerformance },
    reservation: {
      bookingType: BookingType.MULTI_ITEM,
      executedShoppingCartAmount: price,
      executedTicketPriceAmount: price,
      currency,
      lineItems: [{ ...item, executedSalesPriceBruttoTotal: price }],
    },
    ...paymentOptions(session),
  };
  const membership = event.additionalEventInfo?.addSubscriptionAction?.subscription;
  // Runs only when sell is called, with the user the session has at that moment. The event must
  // carry a subscription, since a missing one would show up only then, as an error.
  return openCart(
    session,
    { info, evenings: [] },
    { sell: () => requestMembership(session.user.id, membership!.id) },
  );
}
