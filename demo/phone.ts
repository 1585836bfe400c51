// The app on a phone has its files on board, and asks for all else from an origin of its own.
import { IncomingMessage } from 'node:http';
import { Reply } from './reply';

/** The origins of the app on Android and on iOS. */
export const PHONES = ['https://localhost', 'capacitor://localhost'];
const METHODS = 'GET, POST, PUT, DELETE';
/** What an answer names by its path. */
const FILES = /"(\/(?:pictures|videos|www)\/)/g;

/** How the visitor reaches the platform: what stands in front of it may speak https. */
export const originOf = ({ headers }: IncomingMessage): string =>
  `${String(headers['x-forwarded-proto'] ?? 'http')}://${headers.host}`;

/** Lets a phone read the answer, in which a path would lead to the phone's own files. */
export function forPhone(request: IncomingMessage, reply: Reply): Reply {
  const { origin = '', 'access-control-request-headers': asked } = request.headers;
  if (!PHONES.includes(origin)) return reply;
  const { body } = reply;
  const address = `"${originOf(request)}$1`;
  return {
    ...reply,
    body: typeof body === 'string' ? body.replace(FILES, address) : body,
    headers: {
      ...reply.headers,
      Vary: 'Accept-Encoding, Origin',
      'Access-Control-Allow-Origin': origin,
      ...(asked && {
        'Access-Control-Allow-Headers': asked,
        'Access-Control-Allow-Methods': METHODS,
      }),
    },
  };
}
