/*
 * Builds the past and coming orders of a demo account anew on each call, from the fixed table of
 * bookings. For each row, toOrder looks up the evening, picks seats and prices, turns them into
 * tickets and lays the row's own exceptions over the result. Ids and seats derive from the row's
 * position in the table, so they stay the same between calls, but a row put in the middle shifts
 * those of the rows after it. Nothing is stored here, so a change to a returned order is gone at
 * the next call.
 */
import { EventItem } from '../../src/store/model/event';
import { OrderItem, Ticket } from '../../src/store/model/order';
import { findBestPlaces } from '../box-office/best-places';
import { categoryOf, toPriceGroups } from '../box-office/prices';
import { findBooked, TicketSeat, toTicket } from '../box-office/tickets';
import { Place } from '../halls/hall';
import { hallOf } from '../halls/halls';
import { nameParts } from '../halls/names';
import { toDate } from '../season/calendar';
import { houses } from '../season/houses';
import { Language, Production } from '../season/programme';
import { Account } from './accounts';

/** Tickets that somebody bought before the demo began. */
interface Booking {
  production: number;
  /** Which evening of the run, from 1 on; a negative number is so many days ago. */
  evening: number;
  seats: number;
  /**
   * Laid over the finished order last, so it wins over the delivery options that toOrder sets for
   * all.
   */
  order?: Partial<OrderItem>;
  /**
   * Called once per ticket with its position in the booking, from 0 on; what it returns replaces
   * the same fields of the ticket.
   */
  ticket?: (index: number, language: Language) => Partial<Ticket>;
}

const onPaper = { deliveryOptionPhoneActive: false, deliveryOptionPrintActive: true };
/**
 * Both usual ways are off; the rows that spread this add the one option that remains.
 */
const atTheDoor = { deliveryOptionPhoneActive: false, deliveryOptionPrintActive: false };

/** One for each kind of ticket, so that each can be looked at. */
const BOOKINGS: Booking[] = [
  { production: 101, evening: 1, seats: 2 },
  {
    production: 102,
    evening: 2,
    seats: 2,
    ticket: (index, language) => ({
      ticketInfos: [
        {
          type: 'PUBLICTRANSPORTTICKET',
          info: {
            de: 'Gilt am Tag der Vorstellung in allen Bussen und Bahnen der Stadt.',
            en: 'Valid on all buses and trains of the city on the day of the performance.',
          }[language],
        },
      ],
    }),
  },
  // No numbered seats, and nothing but the phone lets you in.
  { production: 401, evening: 1, seats: 2, order: { deliveryOptionPrintActive: false } },
  // One of three can't come.
  {
    production: 802,
    evening: 2,
    seats: 3,
    // Position 1 is the second of the three tickets, position 2 the third; the first stays as it
    // is.
    ticket: (index, language) =>
      index === 1
        ? { cancelled: true }
        : index === 2
          ? {
              reductionLabel: { de: 'Kinder', en: 'Children' }[language],
              reductionTicketInfo: { de: 'Gilt bis 14 Jahre.', en: 'Valid up to 14.' }[language],
            }
          : {},
  },
  { production: 201, evening: 2, seats: 2, ticket: () => ({ cancelled: true }) },
  { production: 301, evening: 2, seats: 1, order: onPaper },
  {
    production: 501,
    evening: 2,
    seats: 2,
    order: { ...atTheDoor, deliveryOptionBoxOfficeActive: true },
    // The key has to be there with undefined: spread over the ticket it wipes the barcode, while a
    // missing key would leave it.
    ticket: () => ({ barcodeBase64: undefined }),
  },
  // The tickets are in another wallet.
  {
    production: 701,
    evening: 2,
    seats: 2,
    order: { ...atTheDoor, deliveryOptionExternalWalletActive: true },
    ticket: () => ({ barcodeBase64: undefined }),
  },
  ...[101, 402, 601, 201, 902, 702, 302, 1001, 502, 802, 1202, 103, 403].map(
    (production, index) => ({
      production,
      evening: -9 - index * 23,
      seats: 1 + (index % 3),
    }),
  ),
];

/** "exist@demo.test" goes out a lot, and so do its copies. All others have no tickets yet. */
export const hasBookings = ({ email }: Account['user']): boolean => !!email?.startsWith('exist');

export const bookingsOf = ({ user }: Pick<Account, 'user'>, language: Language): OrderItem[] =>
  hasBookings(user)
    ? BOOKINGS.map((booking, index) => toOrder(booking, index, language, user))
    : [];

function toOrder(
  { production: productionId, evening, seats, order, ticket }: Booking,
  index: number,
  language: Language,
  { firstname, lastname }: Account['user'],
): OrderItem {
  // Row 0 becomes order 81001, and its tickets count on from 8100100. Ticket ids stay distinct as
  // long as a booking has no more than 100 seats.
  const id = 81_001 + index;
  const eventItem = findEvening(productionId, evening, language);
  const freeSeating = !eventItem.selectedPerformance?.seatPlanActive;
  const tickets = seatsFor(productionId, index, seats, language).map((seat, place) => ({
    ...toTicket(id * 100 + place, seat, freeSeating),
    ...ticket?.(place, language),
  }));
  // Count and total take in cancelled tickets too, since an exception only marks them; a ticket
  // without a price adds 0.
  return {
    id,
    orderId: 600_001 + index,
    eventItem,
    tickets,
    ticketCount: tickets.length,
    totalPrice: tickets.reduce((total, { ticketPrice = 0 }) => total + ticketPrice, 0),
    currencySymbol: 'EUR',
    partnerOrderId: `V-${2200 + index}`,
    customerExternalId: 'K-1417',
    customerFirstName: firstname,
    customerLastName: lastname,
    deliveryOptionPhoneActive: true,
    deliveryOptionPrintActive: true,
    ...order,
  };
}

/** The season begins today: what was before has dates of its own. */
function findEvening(productionId: number, evening: number, language: Language): EventItem {
  // Performance ids are the production and a two-digit evening: evening 2 of 102 is "10202". A
  // past evening, such as -9, borrows the first one, "10101", as its pattern.
  const number = String(Math.max(evening, 1)).padStart(2, '0');
  const event = findBooked(productionId, `${productionId}${number}`, language)!;
  if (evening > 0) return event;
  // A copy with its own id and date, so that the event from findBooked isn't changed: -32 for 402
  // gives the id "402032".
  const selectedPerformance = {
    ...event.selectedPerformance!,
    id: `${productionId}0${-evening}`,
    date: toDate(evening, '19:30'),
  };
  return { ...event, selectedPerformance };
}

function seatsFor(
  productionId: number,
  party: number,
  count: number,
  language: Language,
): TicketSeat[] {
  const isPlayed = ({ id }: Production) => id === productionId;
  const house = houses.find(({ productions }) => productions.some(isPlayed))!;
  // The production is spread last, so its own prices win over those of the house.
  const { prices } = { ...house, ...house.productions.find(isPlayed) };
  // Only places without a type are sold here.
  const places = hallOf(house.id).places.filter(({ type }) => !type);
  // Everybody pays by the first price group; the others are ignored.
  const [{ ticketPrices }] = toPriceGroups(prices, language);
  // Each party starts 37 places after the one before, so that bookings spread over the hall. With
  // 300 places, party 8 starts at 296 % 250 = 46. In a hall of more than 50 places, at least 51
  // are left to choose from.
  const first = (party * 37) % (places.length - 50);
  return findBestPlaces(places.slice(first), count).map((place) => {
    // The category of a place serves as the index into the group's prices, so both must come from
    // the same price list.
    const price = ticketPrices[categoryOf(place, prices)];
    return {
      ...describe(place, language),
      ticketCategoryName: price.ticketCategory,
      executedPriceBrutto: price.price,
    };
  });
}

const describe = ({ sector, row, seat, isBox }: Place, language: Language): TicketSeat => ({
  sectorName: nameParts(sector, language),
  row,
  number: `${seat}`,
  rowTicketLabelType: isBox ? 'BOX' : 'ROW',
});
