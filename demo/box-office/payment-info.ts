/*
 * Turns the seats a visitor holds into the record that the checkout shows and pays. The event is
 * looked up in the season by language, each seat becomes a line item, and the amounts are taken
 * over from the reservation. A donation given earlier is read back from the session's cart and
 * goes in through withContribution. The ways to pay depend on the session alone, so paymentOptions
 * can also be used without a reservation.
 */
import { PaymentInfo } from '../../src/store/model/payment';
import {
  BookingType,
  EPaymentProcessingType,
  TargetPlatform,
} from '../../src/store/model/payment.enums';
import { ReceivedAlternative, SeatReservation } from '../../src/store/model/reservation';
import { cardsOf, PAYONE_REQUEST } from '../accounts/cards';
import { openCredits } from '../accounts/credits';
import { Session } from '../accounts/sessions';
import { contributions } from '../season/contributions';
import { Language } from '../season/programme';
import { season } from '../season/season';
import { cartOf, isFor } from './carts';
import { withContribution } from './contributions';
import { Evening } from './evenings';
import { isRedirected } from './orders';

/** The held seats as the checkout shows and pays them. */
export function toPaymentInfo(
  { performance, eventId }: Evening,
  { seatReservations = [], executedPriceBrutto = 0 }: ReceivedAlternative,
  language: Language,
  session: Session,
): PaymentInfo {
  // The id has to exist in the season of this language: there is no fallback, and reading
  // basicEventInfo of an unknown event throws.
  const event = season[language].events.find(({ id }) => id === eventId)!;
  // An option counts if it belongs to the event's partner and offers at least two amounts.
  // Otherwise undefined goes on to withContribution and into the result.
  const contributionOption = contributions[language].find(
    ({ partnerId, amounts }) => partnerId === event.basicEventInfo.partnerId && amounts.length > 1,
  );
  // Gap seats are neither counted as tickets nor listed as line items. The total isn't summed from
  // the remaining seats but stays the reservation's executedPriceBrutto.
  const seats = [...seatReservations].filter(({ gapSeat }) => !gapSeat);
  return {
    title: event.basicEventInfo.name,
    currency: 'EUR',
    newsletterSend: false,
    numberOfTickets: seats.length,
    eventInfo: { ...event, selectedPerformance: performance },
    reservation: withContribution(
      {
        bookingType: BookingType.MULTI_ITEM,
        executedShoppingCartAmount: executedPriceBrutto,
        executedTicketPriceAmount: executedPriceBrutto,
        currency: 'EUR',
        showPriceDifference: false,
        lineItems: seats.map((seat) => ({
          text1: `1 × ${[seat.ticketCategoryName, seat.promotionLabel ?? seat.priceRuleGroupLabel]
            .filter(Boolean)
            .join(', ')}`,
          text2: describe(seat, language),
          executedSalesPriceBruttoTotal: seat.executedPriceBrutto,
          showExecuted: true,
          fees: seat.fee ? [{ value: seat.fee, inclusive: true }] : [],
          currency: 'EUR',
        })),
      },
      contributionOption,
      donationFor(performance.id, session),
    ),
    ...paymentOptions(session),
    contributionOption,
    existingCredits: openCredits(session.user, language),
    selectedCredits: [],
  };
}

/** Whoever goes back to the cart has given it already. */
function donationFor(performanceId: string, session: Session): number | undefined {
  const cart = cartOf(session);
  // A cart for another performance gives no donation, and neither does an empty list. Of several
  // items the first one counts.
  const items = isFor(cart, performanceId) && cart?.info.reservation.contributionItems;
  return items ? items[0]?.executedSalesPriceBrutto : undefined;
}

/** Every way to pay. The app offers those that work on the device and in its edition. */
export const paymentOptions = (session: Session) => ({
  paymentProcessingTypes: Object.values(EPaymentProcessingType)
    .filter(
      (type) => ![EPaymentProcessingType.None, EPaymentProcessingType.StripeSofort].includes(type),
    )
    .map((type) => ({
      type,
      platform: PLATFORMS[type] ?? TargetPlatform.All,
      storable: [StripeCC, CC].includes(type),
      // A phone shows the page of the other one inside the app.
      externalBrowser: isRedirected(type) && type !== PP,
    })),
  preferredPaymentProcessingType: StripeCC,
  existingCreditCardInfos: cardsOf(session),
  ...PAYONE_REQUEST,
  sofortBankingCountries: ['AT', 'CH', 'DE'],
});

/**
 * paymentOptions reads these constants when it is called, so it may stand above them, but nothing
 * may call it before the module has loaded.
 */
const { CC, PP, StripeApplePay, StripeCC, StripeGooglePay } = EPaymentProcessingType;
/**
 * A type without an entry here is offered on all platforms.
 */
const PLATFORMS: Partial<Record<EPaymentProcessingType, TargetPlatform>> = {
  [StripeApplePay]: TargetPlatform.Ios,
  [StripeGooglePay]: TargetPlatform.Android,
};

/**
 * Empty parts drop out: sector Parkett, row 3 and number 12 give "Parkett, Reihe 3, Platz 12" in
 * German, the sector alone just "Parkett".
 */
function describe({ sectorName, row, number }: SeatReservation, language: Language): string {
  const [rowName, seatName] = { de: ['Reihe', 'Platz'], en: ['Row', 'Seat'] }[language];
  return [sectorName, row && `${rowName} ${row}`, number && `${seatName} ${number}`]
    .filter(Boolean)
    .join(', ');
}
