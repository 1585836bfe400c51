import { PaymentInfo } from '../../src/store/model/payment';
import {
  BookingType,
  EPaymentProcessingType,
  TargetPlatform,
} from '../../src/store/model/payment.enums';
import { ReceivedAlternative, SeatReservation } from '../../src/store/model/reservation';
import { Language } from '../season/programme';
import { season } from '../season/season';
import { Evening } from './evenings';

/** The held seats as the checkout shows and pays them. */
export function toPaymentInfo(
  { performance, eventId }: Evening,
  { seatReservations = [], executedPriceBrutto = 0 }: ReceivedAlternative,
  language: Language,
): PaymentInfo {
  const event = season[language].events.find(({ id }) => id === eventId)!;
  const seats = [...seatReservations].filter(({ gapSeat }) => !gapSeat);
  return {
    title: event.basicEventInfo.name,
    currency: 'EUR',
    reservationKey: `cart-${performance.id}`,
    newsletterSend: false,
    numberOfTickets: seats.length,
    eventInfo: { ...event, selectedPerformance: performance },
    reservation: {
      bookingType: BookingType.MULTI_ITEM,
      executedShoppingCartAmount: executedPriceBrutto,
      executedTicketPriceAmount: executedPriceBrutto,
      currency: 'EUR',
      showPriceDifference: false,
      lineItems: seats.map((seat) => ({
        text1: describe(seat, language),
        text2: seat.priceRuleGroupLabel,
        executedSalesPriceBruttoTotal: seat.executedPriceBrutto,
        showExecuted: true,
        fees: [{ value: seat.fee ?? 0, inclusive: true }],
        currency: 'EUR',
      })),
    },
    paymentProcessingTypes: [
      {
        type: EPaymentProcessingType.StripeCC,
        platform: TargetPlatform.All,
        storable: true,
        externalBrowser: false,
      },
    ],
    existingCredits: [],
    selectedCredits: [],
    sofortBankingCountries: [],
  };
}

function describe(
  { ticketCategoryName, sectorName, row, number }: SeatReservation,
  language: Language,
) {
  const [rowName, seatName] = { de: ['Reihe', 'Platz'], en: ['Row', 'Seat'] }[language];
  return [
    ticketCategoryName,
    sectorName,
    row && `${rowName} ${row}`,
    number && `${seatName} ${number}`,
  ]
    .filter(Boolean)
    .join(' | ');
}
