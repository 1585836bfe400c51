import { EventItem } from '../../src/store/model/event';
import { EPreOrderStatus } from '../../src/store/model/event.enums';
import { PaymentInfo } from '../../src/store/model/payment';
import { Performance } from '../../src/store/model/performance';
import { PreOrder } from '../../src/store/model/pre-order';
import { finishedOrders } from '../box-office/orders';
import { toOrderItems } from '../box-office/tickets';
import { ApiRequest } from '../contract';
import { minutesFromNow, toDate } from '../season/calendar';
import { bookingsOf } from './bookings';

type Visitor = Pick<ApiRequest, 'edition' | 'language' | 'session'>;

/** The house that raffles tickets, and the event for which it does. */
const HOUSE = 'hollin';
const EVENT = 102;
const { New, InProgress, WaitingForUser, Completed } = EPreOrderStatus;
const { Cancelled, NotExecutable, NoReaction, Failed } = EPreOrderStatus;
/**
 * How the entry of whoever is logged in stands, by evening. For the first one nobody has entered
 * yet, for the last one nobody can so far.
 */
const ENTRIES = [
  undefined,
  Completed,
  New,
  WaitingForUser,
  InProgress,
  Cancelled,
  NotExecutable,
  NoReaction,
  Failed,
  undefined,
];

/** The event with its lotteries, where the house has any. */
export function withLottery(event: EventItem, visitor: Visitor): EventItem {
  if (visitor.edition !== HOUSE || event.id !== EVENT) return event;
  const enter = (performance: Performance) => ({
    ...performance,
    ...lotteryOf(performance, visitor),
  });
  const { selectedPerformance, relevantPerformances } = event;
  return {
    ...event,
    selectedPerformance: selectedPerformance && enter(selectedPerformance),
    relevantPerformances: relevantPerformances?.map(enter),
  };
}

/** The seats of a lottery are paid like all others, but against the clock. */
export function withPreOrder(info: PaymentInfo, visitor: Visitor): PaymentInfo {
  const { eventInfo } = info;
  const { activePreOrder } =
    (eventInfo && withLottery(eventInfo, visitor).selectedPerformance) ?? {};
  if (activePreOrder?.status !== WaitingForUser) return info;
  const preOrder = {
    ...activePreOrder,
    eventId: EVENT,
    event: eventInfo,
    expired: false,
    items: [],
  };
  return { ...info, preOrder: preOrder as Partial<PreOrder> as PreOrder };
}

function lotteryOf({ id, date }: Performance, visitor: Visitor): Partial<Performance> {
  const evening = Number(id) - EVENT * 100;
  if (evening > ENTRIES.length) return {};
  const { user } = visitor.session;
  const status = user.authenticated ? ENTRIES[evening - 1] : undefined;
  return {
    preOrderPresalesStart: evening === ENTRIES.length ? toDate(3, '10:00') : toDate(-20, '10:00'),
    preOrderProcessingDate: date,
    preOrderAvailableForCustomer: user.authenticated,
    preOrderNotAvailableError: user.authenticated ? undefined : 'UNAUTHORIZED',
    activePreOrder: status && findEntry(Number(id), status, visitor),
  };
}

function findEntry(id: number, status: EPreOrderStatus, { language, session }: Visitor) {
  const isFor = ({ eventItem }: { eventItem: EventItem }) =>
    Number(eventItem.selectedPerformance?.id) === id;
  const orderItems = [
    ...finishedOrders(session).flatMap((order) => toOrderItems(order, language)),
    ...bookingsOf(session, language),
  ].filter(isFor);
  const isPaid = status === WaitingForUser && orderItems.length > 0;
  return {
    id,
    status: isPaid ? Completed : status,
    // The house is patient: whoever looks again has as long once more.
    paymentDueDate: minutesFromNow(20),
    order: { orderItems: orderItems.map((item) => ({ id: item.id })) },
  };
}
