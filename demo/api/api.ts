/*
 * Answers a request to the platform from the joined tables of addresses. The body is read first,
 * because the search for an address takes it into account; then the request is refused, or the
 * address computes an answer from session, language and parameters. The mood can replace that
 * answer with an error or thin it out before it is sent.
 */
import { IncomingMessage } from 'node:http';
import { sessionOf } from '../accounts/sessions';
import { Address, findAddress } from '../contract';
import { emptied, Mood, nulled, sparse } from '../mood';
import { originOf } from '../phone';
import { refuse } from '../refused';
import { json, Reply } from '../reply';
import { Language } from '../season/programme';
import { artistAddresses } from './artists';
import { cardAddresses } from './cards';
import { codeAddresses } from './codes';
import { contentAddresses } from './content';
import { contributionAddresses } from './contributions';
import { deviceAddresses } from './devices';
import { eventAddresses } from './events';
import { Failure } from './failure';
import { friendAddresses } from './friends';
import { legalAddresses } from './legal';
import { linkAddresses } from './links';
import { membershipAddresses } from './memberships';
import { messageAddresses } from './messages';
import { orderAddresses } from './orders';
import { packageReservationAddresses } from './package-reservations';
import { packageAddresses } from './packages';
import { paymentAddresses } from './payment';
import { peopleAddresses } from './people';
import { profileAddresses } from './profile';
import { ratingAddresses } from './ratings';
import { reservationAddresses } from './reservations';
import { searchAddresses } from './search';
import { seatplanAddresses } from './seatplan';
import { sessionAddresses } from './session';
import { voucherAddresses } from './vouchers';
import { wishAddresses } from './wishes';

/** Everything the platform answers; each subject has its own table. */
const addresses: Address[] = [
  ...sessionAddresses,
  ...profileAddresses,
  ...peopleAddresses,
  ...friendAddresses,
  ...deviceAddresses,
  ...linkAddresses,
  ...contentAddresses,
  ...searchAddresses,
  ...eventAddresses,
  ...packageAddresses,
  ...packageReservationAddresses,
  ...wishAddresses,
  ...artistAddresses,
  ...ratingAddresses,
  ...seatplanAddresses,
  ...reservationAddresses,
  ...codeAddresses,
  ...paymentAddresses,
  ...cardAddresses,
  ...contributionAddresses,
  ...voucherAddresses,
  ...orderAddresses,
  ...membershipAddresses,
  ...messageAddresses,
  ...legalAddresses,
];

/**
 * The order of the checks matters: a request that doesn't fit is refused even when the mood asks
 * for an error status.
 */
export async function answerApi(
  request: IncomingMessage,
  path: string,
  query: URLSearchParams,
  { status, isEmpty, isNull, isSparse, isLost }: Mood,
): Promise<Reply> {
  const { method = '', headers } = request;
  const body = await readBody(request);
  const match = findAddress(addresses, { method, path, query, headers, body });
  if (!match) return refuse(request, ['nobody lives at this address'], 404);
  const { address, params, differences } = match;
  if (!address || differences.length) return refuse(request, differences);
  // Comes before the address is called, so a forced error changes nothing on the account.
  if (status) return json({}, status);
  try {
    // "de-DE" becomes "de". The cast checks nothing: another language passes through, and a
    // missing header gives undefined.
    const language = headers['accept-language']?.slice(0, 2) as Language;
    const session = sessionOf(headers);
    const origin = originOf(request);
    const edition = String(headers['lmsaleschannel']);
    // Not awaited: an address has to answer synchronously, and throw its Failure so, for the catch
    // below to see it.
    const answer = address.answer({ params, query, body, language, edition, session, origin });
    // Only after the answer was computed: what the request changed stays changed, though the app
    // is told of a timeout.
    if (isLost) return json({}, 504);
    // A finished reply goes out as it is, so null, sparse and empty moods don't touch it. Among
    // those three, null comes before sparse and sparse before empty.
    if (address.isReply) return answer as Reply;
    if (isNull) return json(nulled(answer));
    if (isSparse) return json(sparse(answer));
    return json(isEmpty ? emptied(answer) : answer);
  } catch (error) {
    // A Failure is an answer with its own body and status; any other error is passed on to the
    // caller.
    if (error instanceof Failure) return json(error.body, error.status);
    throw error;
  }
}

/** The app sends JSON under media types of its own. */
async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  // Joined before decoding, since a character of several bytes may be split between two chunks.
  const text = Buffer.concat(chunks).toString('utf8');
  // A request without a body gives undefined, as JSON.parse would throw on an empty text.
  return text ? JSON.parse(text) : undefined;
}
