/*
 * Makes the tickets of a paid order. toOrderItems takes the order evening by evening, finds the
 * event with findBooked and has toTicket make one ticket for each seat. Ids are calculated from
 * the order's id and the positions in it, so the same order gives the same tickets and codes
 * whenever it is asked for.
 */
import { toSVG } from 'bwip-js/node';
import { EventItem } from '../../src/store/model/event';
import { OrderItem, Ticket } from '../../src/store/model/order';
import { SeatReservation } from '../../src/store/model/reservation';
import { Language } from '../season/programme';
import { season } from '../season/season';
import { Order } from './orders';

/** What stands on a ticket of its seat. */
export type TicketSeat = Pick<
  SeatReservation,
  | 'ticketCategoryName'
  | 'sectorName'
  | 'row'
  | 'number'
  | 'rowTicketLabelType'
  | 'comment'
  | 'executedPriceBrutto'
  | 'priceRuleGroupLabel'
  | 'promotionLabel'
  | 'assignedUser'
>;

/**
 * Pictures by code text, so that a code is drawn once. Entries stay as long as the process runs.
 */
const codes = new Map<string, string>();

/** What the scanner at the door gets to know. */
export const codeOf = (ticketId: number): string => `LUM-${ticketId}`;

/** Scanners read it, and it stays sharp at any size. */
function drawCode(text: string): string {
  const code = codes.get(text) ?? Buffer.from(toSVG({ bcid: 'qrcode', text })).toString('base64');
  codes.set(text, code);
  return `data:image/svg+xml;base64,${code}`;
}

/**
 * With free seating the fields of the place are left out altogether. When a seat has both labels,
 * the promotion becomes the reduction and the price rule group the used price group.
 */
export function toTicket(id: number, seat: TicketSeat, freeSeating: boolean): Ticket {
  const holder = seat.assignedUser?.user;
  return {
    id,
    ticketId: `${id}`,
    barcodeBase64: drawCode(codeOf(id)),
    cancelled: false,
    ticketCategory: seat.ticketCategoryName,
    freeSeating,
    ...(!freeSeating && {
      sectionName: seat.sectorName,
      row: seat.row,
      seat: seat.number,
      rowTicketLabelType: seat.rowTicketLabelType,
      seatComment: seat.comment,
    }),
    reductionLabel: seat.promotionLabel ?? seat.priceRuleGroupLabel,
    showPriceOnTicket: !!(seat.priceRuleGroupLabel ?? seat.promotionLabel),
    usedPriceGroup: seat.priceRuleGroupLabel ?? seat.promotionLabel,
    ticketPrice: seat.executedPriceBrutto,
    currencySymbol: 'EUR',
    assignedTicket: !!holder,
    assignedCustomerFirstName: holder?.firstname,
    assignedCustomerLastName: holder?.lastname,
  };
}

/** An event as it stands in an order: with the one evening that was booked. */
export function findBooked(
  eventId: number,
  performanceId: string,
  language: Language,
): EventItem | undefined {
  // An unknown event gives undefined, but an unknown performance still gives the event, without a
  // selected evening.
  const event = season[language].events.find(({ id }) => id === eventId);
  const selectedPerformance = event?.relevantPerformances?.find(({ id }) => id === performanceId);
  return event && { ...event, selectedPerformance, relevantPerformances: [] };
}

/** The tickets of an order that was paid today, evening by evening; a donation has none. */
export const toOrderItems = (order: Order, language: Language): OrderItem[] =>
  order.evenings.flatMap(({ eventId, performanceId, seats }, index) => {
    const eventItem = findBooked(eventId, performanceId, language);
    // An evening whose event isn't found is left out, yet its index still counts, so the ids of
    // the others don't move.
    if (!eventItem) return [];
    // For order 5 the second evening gets 10005, and its third seat the ticket 100052. One digit
    // is left for the seat, which keeps ids apart for up to ten seats an evening.
    const id = order.id + index * 10_000;
    // An evening that wasn't found counts as free seating, too.
    const freeSeating = !eventItem.selectedPerformance?.seatPlanActive;
    // A single evening takes the total of the request; of several, each adds up its own seats.
    return {
      id,
      orderId: order.id,
      eventItem,
      tickets: seats.map((seat, place) => toTicket(id * 10 + place, seat, freeSeating)),
      ticketCount: seats.length,
      totalPrice:
        order.evenings.length > 1
          ? seats.reduce((total, { executedPriceBrutto = 0 }) => total + executedPriceBrutto, 0)
          : order.request.totalAmount,
      currencySymbol: 'EUR',
      partnerOrderId: `V-${id}`,
      deliveryOptionPhoneActive: true,
      deliveryOptionPrintActive: true,
    };
  });
