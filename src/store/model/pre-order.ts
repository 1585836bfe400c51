import { EventItem } from './event';
import { EPreOrderStatus } from './event.enums';
import { OrderItem } from './order';

/** An entry in the lottery for the tickets of a performance. */
export interface PreOrder {
  id: number;
  eventId: number;
  event: EventItem;
  preOrderTypeId: number;
  status: EPreOrderStatus;
  expired: boolean;
  /** Until then the seats that were drawn can be paid. */
  paymentDueDate?: string;
  items: object[];
  order?: { orderItems: OrderItem[] };
  accessibilityRequest?: {
    comment?: string;
    numberOfWheelchairSeats?: number;
    numberOfADANonWheelchairSeats?: number;
  };
  providedCreditCard?: object;
}

export interface PreOrderList {
  preOrders?: PreOrder[];
}
