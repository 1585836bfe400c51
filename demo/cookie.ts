import { IncomingMessage } from 'node:http';

/**
 * A browser cookie. The platform itself needs none: these are for tests, which have one set of
 * cookies for each visitor.
 */
export const readCookie = ({ headers }: IncomingMessage, name: string): string =>
  decodeURIComponent(
    (headers.cookie ?? '')
      .split(/;\s*/)
      .find((entry) => entry.startsWith(`${name}=`))
      ?.slice(name.length + 1) ?? '',
  );
