import { IncomingMessage } from 'node:http';

/**
 * A browser cookie. The platform itself needs none: these are for tests, which have one set of
 * cookies for each visitor.
 */
export function readCookie({ headers }: IncomingMessage, name: string): string {
  const value = (headers.cookie ?? '')
    .split(/;\s*/)
    .find((entry) => entry.startsWith(`${name}=`))
    ?.slice(name.length + 1);
  try {
    return decodeURIComponent(value ?? '');
  } catch {
    // Any page on this machine can leave one behind.
    return '';
  }
}
