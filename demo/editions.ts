import { readdirSync } from 'node:fs';
import { IncomingMessage } from 'node:http';
import { readCookie } from './cookie';

/** The houses that the platform sells for: whoever has a configuration. */
export const EDITIONS = readdirSync('src/assets/config').flatMap(
  (file) => /^config\.(\w+)\.json$/.exec(file)?.[1] ?? [],
);

const EDITION = process.env['EDITION'] || 'lmapp';
if (!EDITIONS.includes(EDITION)) {
  console.error(`There is no edition "${EDITION}", only ${EDITIONS.join(', ')}`);
  process.exit(1);
}

/** Whose app the page becomes. A test asks for another house by a cookie. */
export function editionFor(request: IncomingMessage): string {
  const asked = readCookie(request, 'edition');
  return EDITIONS.includes(asked) ? asked : EDITION;
}
