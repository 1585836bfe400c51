/*
 * Offers contributions, puts them into the cart or takes them out, and lists those of finished
 * orders. Every change of the cart runs through change, which needs an open cart and swaps its
 * reservation for a new one. A donation sent with customData first opens an empty cart for itself;
 * without it, the contribution joins the cart that is there.
 */
import { CartReservation } from '../../src/store/model/payment-cart';
import { BookingType } from '../../src/store/model/payment.enums';
import { Session } from '../accounts/sessions';
import { Cart, cartOf, openCart } from '../box-office/carts';
import { withContribution } from '../box-office/contributions';
import { finishedOrders } from '../box-office/orders';
import { paymentOptions } from '../box-office/payment-info';
import { Address, ApiRequest } from '../contract';
import { contributions } from '../season/contributions';
import { Language } from '../season/programme';
import { Failure } from './failure';
import { toList } from './list';

interface Donation {
  contributionOptionId: number;
  amount: number;
  /**
   * Its mere presence matters here: anything but undefined makes donate open a new cart, and the
   * content is not read.
   */
  customData?: string;
}

export const contributionAddresses: Address[] = [
  {
    at: 'GET /contributions/options/{id}',
    query: 'salesChannelKey',
    answer: ({ params, language }) => findOption(Number(params['id']), language),
  },
  {
    at: 'PUT /cart/contributions',
    body: 'contributionOptionId amount customData? salesChannelKey',
    answer: donate,
  },
  {
    at: 'DELETE /cart/contributions',
    query: 'salesChannelKey',
    answer: ({ session }) => change(session, (reservation) => withContribution(reservation)),
  },
  {
    at: 'GET /order/contributions',
    query: 'offset limit salesChannelKey',
    // One row for each contribution in each finished order; orders without one add nothing. The
    // option is looked up again to get its text in the language of the request, so an option must
    // stay in the list as long as an order names it, or the whole list fails with a 404.
    answer: ({ session, language, query }) =>
      toList(
        finishedOrders(session).flatMap(({ id, info }) =>
          (info.reservation.contributionItems ?? []).map((item) => ({
            orderId: id,
            contributionOption: findOption(Number(item.contributionOptionId), language),
            amount: item.executedSalesPriceBrutto,
            currency: 'EUR',
          })),
        ),
        query,
      ),
  },
];

function findOption(id: number, language: Language) {
  const option = contributions[language].find((offer) => offer.id === id);
  if (!option) throw new Failure(404, { errorStatusLabel: 'NOTFOUND' });
  return option;
}

/** The page of an offer sends its form, too, and starts a cart of its own. */
function donate({ body, session, language }: ApiRequest<Donation>): CartReservation {
  const option = findOption(body.contributionOptionId, language);
  const { amount, customData } = body;
  // The custom limits count first, and without them the last and first fixed amounts. That needs
  // amounts to be filled and in rising order: with 5, 10, 20 and no custom limits, 7 is accepted,
  // 4 and 21 are not.
  const isTooMuch = amount > (option.customAmountMax ?? option.amounts.at(-1)!.amount);
  if (amount < (option.customAmountMin ?? option.amounts[0].amount) || isTooMuch)
    throw new Failure(400, { errorStatusLabel: 'VALIDATIONERROR' });
  // Comes after the amount is checked, so a refused donation leaves the present cart alone, and
  // before change, which would fail without a cart.
  if (customData !== undefined) openDonationCart(session, option.title);
  return change(session, (reservation) => withContribution(reservation, option, amount));
}

function openDonationCart(session: Session, title: string): void {
  // Starts at zero, with no evenings; donate adds the contribution right afterwards.
  const reservation: CartReservation = {
    bookingType: BookingType.MULTI_ITEM,
    executedShoppingCartAmount: 0,
    executedTicketPriceAmount: 0,
    currency: 'EUR',
  };
  openCart(session, {
    info: { title, currency: 'EUR', reservation, ...paymentOptions(session) },
    evenings: [],
  });
}

function change(session: Session, run: (reservation: CartReservation) => CartReservation) {
  const cart: Cart | undefined = cartOf(session);
  if (!cart) throw new Failure(400, { errorStatusLabel: 'INVALIDRESERVATION' });
  // The result replaces the reservation in the cart, so run has to return the complete reservation
  // and not just what changed.
  cart.info.reservation = run(cart.info.reservation);
  return cart.info.reservation;
}
