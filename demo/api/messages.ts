/*
 * Gives every user an inbox over the same prepared messages. Nothing is delivered: listMessages
 * works out on each request what has arrived, from the time of the user's first look, and adds
 * what the user has clicked or archived. Counting and listing build on findOpen, which leaves out
 * archived messages and unwanted types, while changeMessage records a change and reads the message
 * again.
 */
import { MessageType } from '../../src/store/model/account.enums';
import { ListResult } from '../../src/store/model/list';
import { Message } from '../../src/store/model/message';
import { User } from '../../src/store/model/user';
import { hasBookings } from '../accounts/bookings';
import { Address, ApiRequest } from '../contract';
import { messagesIn } from '../season/messages';
import { Failure } from './failure';

/** What somebody has done with their messages, from the first look on. */
interface Inbox {
  /**
   * Zero point of the user's messages in milliseconds; their dates and their arrival are reckoned
   * from it.
   */
  since: number;
  clicked: Set<number>;
  archived: Set<number>;
}

/**
 * Keyed by the user object itself, so an inbox can vanish together with its user, and another
 * object for the same person starts a new one.
 */
const inboxes = new WeakMap<User, Inbox>();
const MINUTE = 60_000;
/** Older ones have been read already. */
const READ_AFTER = 20 * 60;

function inboxOf({ session }: ApiRequest): Inbox {
  // The first call for a user sets the time, later calls find the stored inbox and leave it
  // unchanged.
  const inbox = inboxes.get(session.user) ?? {
    since: Date.now(),
    clicked: new Set(),
    archived: new Set(),
  };
  inboxes.set(session.user, inbox);
  return inbox;
}

/** All that has arrived by now. Who has no account is only greeted, and told what is on. */
function listMessages(request: ApiRequest): (Message & { type: MessageType })[] {
  const { since, clicked, archived } = inboxOf(request);
  const { user } = request.session;
  // Positive minutes lie before the first look and are there at once; negative ones arrive later.
  // With -2, the left side is -120000, and the message appears once two minutes have passed.
  const sent = messagesIn(request.language).filter(
    ({ type, isAboutTicket, minutes }) =>
      minutes * MINUTE >= since - Date.now() &&
      (isAboutTicket ? hasBookings(user) : user.authenticated || type === MessageType.Marketing),
  );
  return sent.map(({ type, minutes, message }) => ({
    ...message,
    type,
    dateSent: new Date(since - minutes * MINUTE).toISOString(),
    clicked: minutes > READ_AFTER || clicked.has(message.id),
    archived: archived.has(message.id),
  }));
}

/** Those of the types asked for that are not archived. */
const findOpen = (request: ApiRequest) =>
  listMessages(request).filter(
    ({ type, archived }) => !archived && request.query.getAll('types').includes(type),
  );

/**
 * The first count is that of the items sent, the second that of all matching ones, so a client can
 * tell whether more pages follow.
 */
const toAnswer = (items: Message[], totalCount: number): ListResult<Message> => ({
  items,
  resultsCount: items.length,
  totalCount,
});

export const messageAddresses: Address[] = [
  {
    at: 'GET /messages/count',
    type: 'appticketprice',
    query: 'clicked minimal types salesChannelKey',
    answer: (request) => ({
      resultsCount: findOpen(request).filter(({ clicked }) => !clicked).length,
    }),
  },
  {
    at: 'GET /messages',
    type: 'appticketprice',
    query: 'fromDate types archived salesChannelKey',
    answer: (request) => {
      // Without a readable date this is NaN, every comparison with it is false, and the list stays
      // empty.
      const from = Date.parse(request.query.get('fromDate') ?? '');
      const items = findOpen(request).filter(({ dateSent }) => Date.parse(dateSent) >= from);
      return toAnswer(items, items.length);
    },
  },
  {
    at: 'GET /messages',
    type: 'appticketprice',
    query: 'pageIndex pageSize types archived salesChannelKey',
    answer: (request) => {
      const [index, size] = ['pageIndex', 'pageSize'].map((name) =>
        Number(request.query.get(name)),
      );
      const open = findOpen(request);
      // Pages count from 0: index 1 with size 20 takes the items 20 to 39.
      return toAnswer(open.slice(index * size, (index + 1) * size), open.length);
    },
  },
  {
    at: 'PATCH /messages/{messageId}',
    type: 'appticketprice',
    body: 'clicked? archived?',
    answer: changeMessage,
  },
];

function changeMessage(request: ApiRequest<Pick<Message, 'clicked' | 'archived'>>): Message {
  const id = Number(request.params['messageId']);
  const inbox = inboxOf(request);
  // Marks are only ever added; false in the body changes nothing.
  if (request.body.clicked) inbox.clicked.add(id);
  if (request.body.archived) inbox.archived.add(id);
  // Read after the marks are set, so the answer carries them. It searches listMessages because
  // findOpen would drop a message that has just been archived.
  const message = listMessages(request).find((one) => one.id === id);
  if (!message) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
  return message;
}
