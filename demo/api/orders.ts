/*
 * Answers requests for a visitor's order items, single tickets and the files that belong to them.
 * Current bookings and finished orders are merged into one list, built anew for a request, and
 * lookups by order or ticket id search that list. An id that is not in it ends in a 404. The
 * wallet addresses at the end of the table answer without that list.
 */
import { OrderItem, Ticket, TicketShareables } from '../../src/store/model/order';
import { bookingsOf } from '../accounts/bookings';
import { finishedOrders } from '../box-office/orders';
import { toPass, toPdf } from '../box-office/ticket-files';
import { toOrderItems } from '../box-office/tickets';
import { Address, ApiRequest } from '../contract';
import { GENRE_COLOURS } from '../season/tags';
import { Failure } from './failure';
import { toList } from './list';
import { visitor } from './visitor';

export const orderAddresses: Address[] = [
  {
    at: 'GET /order/mytickets',
    query: 'archive offset? limit? salesChannelKey',
    answer: listOrders,
  },
  { at: 'GET /order/mytickets/{id}', answer: findOrder },
  // Nothing is mailed.
  {
    at: 'POST /order/mytickets/{id}/resend',
    type: 'json',
    // The lookup runs for its 404 alone; void drops the order, so the handler returns undefined.
    answer: (request) => void findOrder(request),
  },
  {
    at: 'GET /mytickets/{ticketId}/shareables',
    query: 'salesChannelKey',
    answer: listFiles,
  },
  {
    at: 'GET /mytickets/{ticketId}/ticket.pdf',
    headers: 'LMAUTHSI LMAUTHSE',
    isReply: true,
    // findTicket gives the pair of order and ticket, spread here into two arguments in that order.
    answer: (request) => toPdf(...findTicket(request)),
  },
  {
    at: 'GET /mytickets/{ticketId}/sendpassbook',
    query: 'channel',
    headers: 'LMAUTHSI LMAUTHSE',
    isReply: true,
    answer: (request) => toPass(...findTicket(request)),
  },
  // The way into the wallet of somebody else, for editions that have one.
  {
    at: 'POST /jwt/external/session',
    type: 'text/plain',
    isReply: true,
    answer: ({ session }) => ({ type: 'text/plain', body: `demo-token-${session.user.id}` }),
  },
  {
    at: 'GET /ext/session/cookie',
    query: 'token',
    headers: '',
    isReply: true,
    answer: () => ({ type: 'text/html', body: '<h1>Your tickets are in this wallet.</h1>' }),
  },
];

/**
 * Milliseconds, so that evenings can be compared with Date.now() and subtracted. An item without
 * selectedPerformance throws here.
 */
const dateOf = ({ eventItem }: OrderItem) => Date.parse(eventItem.selectedPerformance!.date);

/** The next evening first; of those that are over, the last one. */
function listOrders(request: ApiRequest) {
  // An empty list would take the tickets off the phone of somebody whose session has ended.
  visitor(request.session);
  const isArchive = request.query.get('archive') === 'true';
  // The filter reads as (date < now) === isArchive. With archive=true an evening of yesterday
  // gives true === true and stays; one of tomorrow gives false === true and goes.
  const orders = ordersOf(request)
    .filter((order) => dateOf(order) < Date.now() === isArchive)
    .sort((a, b) => dateOf(a) - dateOf(b));
  return toList(isArchive ? orders.reverse() : orders, request.query);
}

function ordersOf({ session, language, edition }: ApiRequest): OrderItem[] {
  const orders = [
    ...bookingsOf(session, language),
    ...finishedOrders(session).flatMap((order) => toOrderItems(order, language)),
  ];
  return edition === 'ruvo' ? orders.map(inColour) : orders;
}

function inColour(order: OrderItem): OrderItem {
  const { additionalEventInfo } = order.eventItem;
  // Tags are copied, not changed in place. An id without an entry in GENRE_COLOURS keeps the
  // colour it had.
  const tags = additionalEventInfo?.tags?.map((tag) => ({
    ...tag,
    color: GENRE_COLOURS[Number(tag.id)] ?? tag.color,
  }));
  return {
    ...order,
    eventItem: { ...order.eventItem, additionalEventInfo: { ...additionalEventInfo, tags } },
  };
}

function findOrder(request: ApiRequest): OrderItem {
  const order = ordersOf(request).find(({ id }) => `${id}` === request.params['id']);
  if (!order) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return order;
}

function findTicket(request: ApiRequest): [OrderItem, Ticket] {
  for (const order of ordersOf(request)) {
    const ticket = order.tickets.find(({ id }) => `${id}` === request.params['ticketId']);
    if (ticket) return [order, ticket];
  }
  throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
}

function listFiles(request: ApiRequest): TicketShareables {
  const [, { id, barcodeBase64 }] = findTicket(request);
  const file = {
    url: `${request.origin}/api/mytickets/${id}/ticket.pdf`,
    name: `ticket-${id}.pdf`,
  };
  // A ticket without a barcode still answers, with an empty list instead of a 404.
  return { files: barcodeBase64 ? [file] : [] };
}
