import { BookingType } from '../../src/store/model/payment.enums';
import { VoucherType } from '../../src/store/model/voucher';
import { cartOf, openCart } from '../box-office/carts';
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
    answer: ({ session }) => cartOf(session)?.info.reservation,
  },
];

/** Each reservation adds a voucher to those that are in the cart. With anything else they never mix. */
function reserve({
  body: { voucherAmount, voucherTypeId },
  session,
  language,
}: ApiRequest<{ voucherAmount: number; voucherTypeId: number }>): void {
  const type = TYPES[language].find(({ id }) => id === voucherTypeId);
  if (!type || !(voucherAmount > 0))
    throw new Failure(400, { errorStatusLabel: 'VALIDATIONERROR' });
  const before = cartOf(session)?.info.reservation;
  const lineItems = [
    ...((before?.bookingType === BookingType.VOUCHER && before.lineItems) || []),
    {
      text1: type.label,
      executedSalesPriceBruttoTotal: voucherAmount,
      showExecuted: true,
      currency: type.currency,
    },
  ];
  const amount = lineItems.reduce(
    (sum, item) => sum + (item.executedSalesPriceBruttoTotal ?? 0),
    0,
  );
  const title = { de: 'Gutschein', en: 'Gift certificate' }[language];
  openCart(session, {
    info: {
      title,
      currency: type.currency,
      reservation: {
        bookingType: BookingType.VOUCHER,
        executedShoppingCartAmount: amount,
        executedTicketPriceAmount: 0,
        currency: type.currency,
        lineItems,
      },
      ...paymentOptions(session),
    },
    evenings: [],
  });
}
