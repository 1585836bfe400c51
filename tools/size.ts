// Measures what a phone must load before the app starts.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

const FOLDER = 'dist/app/browser';
const LIMIT = 250;

const files = new Set(
  [...readFileSync(join(FOLDER, 'index.html'), 'utf8').matchAll(/<script src="([^"]+)"/g)].map(
    ([, file]) => file,
  ),
);
let bytes = 0;
// The set grows while it is walked: a file that a script imports at once belongs to the start too.
for (const file of files) {
  const script = readFileSync(join(FOLDER, file), 'utf8');
  bytes += gzipSync(script).length;
  for (const [, name] of script.matchAll(/(?:from|import)\s*"\.\/([^"]+\.js)"/g)) files.add(name);
}
const size = Math.round(bytes / 1000);
console.log(`Starting JavaScript: ${size} KB gzip in ${files.size} files, ${LIMIT} KB at most`);
process.exitCode = size > LIMIT ? 1 : 0;
