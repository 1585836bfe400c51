import { IncomingMessage } from 'node:http';
import { readCookie } from './cookie';
import { json, Reply } from './reply';

/** A request that the real platform would not have understood. */
interface Refused {
  request: string;
  differences: string[];
}

const refused: (Refused & { visitor: string })[] = [];

/** Answers what is wrong with the request, and remembers it. */
export function refuse(request: IncomingMessage, differences: string[], status = 400): Reply {
  const at = `${request.method} ${request.url}`;
  refused.push({ request: at, differences, visitor: readCookie(request, 'visitor') });
  console.error(`Refused ${at}\n  ${differences.join('\n  ')}`);
  return json({ errorClientDefaultMessage: `${at}: ${differences.join('; ')}` }, status);
}

/** What was refused to this visitor: a test names itself with the cookie "visitor". */
export const listRefused = (request: IncomingMessage): Refused[] =>
  refused
    .filter(({ visitor }) => visitor === readCookie(request, 'visitor'))
    .map(({ request, differences }) => ({ request, differences }));
