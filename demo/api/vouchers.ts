/*
 * Answers requests for voucher types and voucher reservations, and keeps the reserved vouchers in
 * the session's cart. A reservation takes over the lines that are still held, adds one and opens a
 * new cart, so the hold starts afresh for all of them. Paying calls the cart's sell, which takes
 * the paid lines out of whatever voucher cart is there by then.
 */
import { BookingType } from '../../src/store/model/payment.enums';
import { isOfVouchers } from '../../src/store/model/payment';
import { CartReservation, LineItem } from '../../src/store/model/payment-cart';
import { VoucherType } from '../../src/store/model/voucher';
import { Session } from '../accounts/sessions';
import { cartOf, openCart } from '../box-office/carts';
import { HOLD } from '../box-office/evenings';
import { paymentOptions } from '../box-office/payment-info';
import { Address, ApiRequest } from '../contract';
import { Language } from '../season/programme';
import { Failure } from './failure';

const TYPES: Record<Language, VoucherType[]> = {
  de: [
    { id: 1, label: 'Für alle Häuser', currency: 'EUR' },
    { id: 2, label: 'Für die Oper am Wall', currency: 'EUR' },
  ],
  en: [
    { id: 1, label: 'For every house', currency: 'EUR' },
    { id: 2, label: 'For the Oper am Wall', currency: 'EUR' },
  ],
};

export const voucherAddresses: Address[] = [
  {
    at: 'GET /voucher/vouchertypes',
    type: 'voucherreservationitem',
    query: 'salesChannelKey',
    answer: ({ language }) => ({ items: TYPES[language] }),
  },
  {
    at: 'POST /voucherreservation',
    type: 'voucherreservationitem',
    body: 'salesChannelKey voucherAmount voucherTypeId',
    answer: reserve,
  },
  {
    at: 'GET /voucherreservation',
    query: 'salesChannelKey',
    answer: ({ session }) => reservationOf(session),
  },
];

/** Each reservation adds a voucher to those that are in the cart. With anything else they never mix. */
function reserve({
  body: { voucherAmount, voucherTypeId },
  session,
  language,
}: ApiRequest<{ voucherAmount: number; voucherTypeId: number }>): void {
  const type = TYPES[language].find(({ id }) => id === voucherTypeId);
  // The amount check is a negation so that a missing amount or NaN is refused too, not only zero
  // and below.
  if (!type || !(voucherAmount > 0))
    throw new Failure(400, { errorStatusLabel: 'VALIDATIONERROR' });
  // The earlier line objects are carried over as they are, not copied, because takeOut later
  // recognises paid lines by identity.
  const lineItems = [
    ...(reservationOf(session)?.lineItems ?? []),
    {
      text1: type.label,
      executedSalesPriceBruttoTotal: voucherAmount,
      showExecuted: true,
      currency: type.currency,
    },
  ];
  const title = { de: 'Gutschein', en: 'Gift certificate' }[language];
  const { currency } = type;
  // Vouchers count in the cart's total only; the ticket amount stays 0, and that is what an order
  // passes to spendCredits.
  const reservation = {
    bookingType: BookingType.VOUCHER,
    executedTicketPriceAmount: 0,
    currency,
    ...toContent(lineItems),
  };
  const until = Date.now() + HOLD;
  openCart(
    session,
    { info: { title, currency, reservation, ...paymentOptions(session) }, evenings: [] },
    { keep: () => Date.now() < until, sell: () => takeOut(session, lineItems) },
  );
}

/** The vouchers that still wait to be paid. */
function reservationOf(session: Session): CartReservation | undefined {
  const cart = cartOf(session);
  // A cart whose hold has run out stays stored, but counts as having no vouchers here.
  return cart && isOfVouchers(cart.info) && cart.keep() ? cart.info.reservation : undefined;
}

const toContent = (lineItems: LineItem[]) => ({
  lineItems,
  executedShoppingCartAmount: lineItems.reduce(
    (sum, { executedSalesPriceBruttoTotal = 0 }) => sum + executedSalesPriceBruttoTotal,
    0,
  ),
});

/** While they were being paid, others may have joined them in the cart. Those stay. */
function takeOut(session: Session, sold: LineItem[]): void {
  const info = cartOf(session)?.info;
  if (!info || !isOfVouchers(info)) return;
  const rest = info.reservation.lineItems?.filter((item) => !sold.includes(item));
  // With 50 being paid and 20 added meanwhile, the 20 stays and the total becomes 20. When nothing
  // is left the reservation is not touched, as the sell of openCart deletes that cart right
  // afterwards.
  if (rest?.length) info.reservation = { ...info.reservation, ...toContent(rest) };
}
