/*
 * Answers the two addresses of the help desk: one for files, one for requests. A file comes first
 * and gets a token, which is kept in `uploads`; a request may then name such tokens and uses them
 * up. Whatever doesn't fit is refused before anything is stored or removed.
 */
import { randomUUID } from 'node:crypto';
import { IncomingMessage } from 'node:http';
import { refuse } from './refused';
import { json, Reply } from './reply';

interface SupportRequest {
  request?: { subject?: string; requester?: { email?: string }; comment?: { body?: string } };
}

/** The files that have arrived, until a request names them. */
const uploads = new Map<string, string>();

/** The edition's help desk is a server of its own. It takes requests from anybody. */
export async function answerHelpDesk(
  request: IncomingMessage,
  path: string,
  query: URLSearchParams,
): Promise<Reply> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  const body = Buffer.concat(chunks);
  const { lmauthsi, 'content-type': type } = request.headers;
  // Comes before the choice of address, so it holds for uploads and requests alike.
  if (lmauthsi) return refuse(request, ['the session is nobody else’s business']);
  if (path === '/help-desk/api/v2/uploads.json') {
    const name = query.get('filename');
    if (!name || type !== 'application/binary') return refuse(request, ['a file without a name']);
    const token = randomUUID();
    // Only the name and the size are kept, not the content.
    uploads.set(token, `${name} (${body.length} bytes)`);
    return json({ upload: { token } }, 201);
  }
  if (path !== '/help-desk/api/v2/requests.json') return refuse(request, ['no such address'], 404);
  const { request: ticket } = JSON.parse(body.toString('utf8')) as SupportRequest;
  // Without a `request` in the body all three stay undefined, and the check below refuses it.
  const { subject, requester, comment } = ticket ?? {};
  if (!subject || !requester?.email || !comment?.body)
    return refuse(request, ['subject, sender or text is missing']);
  const { uploads: tokens = [] } = comment as { uploads?: string[] };
  if (tokens.some((token) => !uploads.has(token))) return refuse(request, ['an unknown file']);
  // Only after every token has been found: a refused request leaves its files for another try.
  tokens.forEach((token) => uploads.delete(token));
  return json({ request: { id: Date.now(), subject } }, 201);
}
