import { EventItem } from './event';

/** One line of an order: the tickets for one performance. */
export interface OrderItem {
  id: number;
  orderId: number;
  eventItem: EventItem;
  tickets: Ticket[];
  ticketCount: number;
  totalPrice: number;
  currencySymbol: string;
  partnerOrderId?: string;
  customerFirstName?: string;
  customerLastName?: string;
  customerExternalId?: string;
  deliveryOptionPhoneActive?: boolean;
  deliveryOptionPrintActive?: boolean;
  deliveryOptionBoxOfficeActive?: boolean;
  deliveryOptionExternalWalletActive?: boolean;
  commentDeliveryOptionPhone?: string;
  commentDeliveryOptionPrint?: string;
  commentDeliveryOptionBoxOffice?: string;
  commentDeliveryOptionExternalWallet?: string;
}

export interface Ticket {
  id: number;
  ticketId: string;
  cancelled?: boolean;
  barcodeBase64?: string;
  ticketCategory?: string;
  sectionName?: string;
  row?: string;
  seat?: string;
  rowTicketLabelType?: string;
  seatComment?: string;
  freeSeating?: boolean;
  additionalSectionInfo?: string;
  ticketComment?: string;
  reductionLabel?: string;
  reductionTicketInfo?: string;
  showPriceOnTicket?: boolean;
  usedPriceGroup?: string;
  ticketPrice?: number;
  currencySymbol?: string;
  assignedTicket?: boolean;
  assignedCustomerFirstName?: string;
  assignedCustomerLastName?: string;
  ticketInfos?: { type?: string; info: string }[];
}

export interface OrderItemList {
  items: OrderItem[];
  resultsCount: number;
}

export interface TicketShareables {
  files: { url: string; name: string }[];
}

type OfEvening = Pick<OrderItem, 'eventItem'>;

export const performanceTime = ({ eventItem }: OfEvening) =>
  Date.parse(eventItem?.selectedPerformance?.date ?? '') || 0;

const HOUR = 3_600_000;
const SOON = 4;

/** By whole hours: whoever has a ticket for it is on the way, or already stands at the door. */
export function isSoon(order: OrderItem): boolean {
  const [start, now] = [performanceTime(order), Date.now()].map((time) => Math.floor(time / HOUR));
  return start >= now && start <= now + SOON;
}

/** Its evening has begun, or is over. An order without a date has none. */
export function hasBegun(order: OfEvening): boolean {
  const time = performanceTime(order);
  return time > 0 && time < Date.now();
}
