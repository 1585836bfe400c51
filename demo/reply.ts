import { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

export interface Reply {
  status?: number;
  type: string;
  body: string | Buffer;
  headers?: Record<string, string>;
  /** The same body as the build has compressed it. */
  brotli?: Buffer;
}

const compress = promisify(gzip);

/** JSON of the value; nothing at all for undefined, which the app reads as an empty answer. */
export const json = (value: unknown, status = 200): Reply => ({
  status,
  type: 'application/json',
  body: JSON.stringify(value) ?? '',
  // Many GETs of the platform change something or answer it.
  headers: { 'Cache-Control': 'no-store' },
});

export async function send(
  request: IncomingMessage,
  response: ServerResponse,
  { status = 200, type, body, headers, brotli }: Reply,
): Promise<void> {
  const isBrotli = !!brotli && !!request.headers['accept-encoding']?.includes('br');
  const isZipped =
    !isBrotli &&
    body.length > 1000 &&
    /text|json|svg/.test(type) &&
    !!request.headers['accept-encoding']?.includes('gzip');
  const content = isBrotli ? brotli : isZipped ? await compress(body) : body;
  response.writeHead(status, {
    'Content-Type': type,
    'X-Content-Type-Options': 'nosniff',
    Vary: 'Accept-Encoding',
    ...(isZipped && { 'Content-Encoding': 'gzip' }),
    ...(isBrotli && { 'Content-Encoding': 'br' }),
    ...headers,
  });
  response.end(content);
}
