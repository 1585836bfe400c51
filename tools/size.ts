// Measures what a phone must load before the home tab shows its first cards.
import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

const FOLDER = 'dist/app/browser';
const LIMIT = 300;

const page = readFileSync(join(FOLDER, 'index.html'), 'utf8');
const files = new Set(
  [...page.matchAll(/(?:<script src|modulepreload" href)="([^"]+)"/g)].map(([, file]) => file),
);
// The set grows while it is walked: a file that a script imports at once belongs to the start too.
for (const file of files) {
  const script = readFileSync(join(FOLDER, file), 'utf8');
  for (const [, name] of script.matchAll(/(?:from|import)\s*"\.\/([^"]+\.js)"/g)) files.add(name);
}
const bytes = [...files]
  .map((file) => join(FOLDER, `${file}.br`))
  .map((file) => (statSync(file, { throwIfNoEntry: false }) ?? statSync(file.slice(0, -3))).size)
  .reduce((sum, size) => sum + size, 0);
const size = Math.round(bytes / 1024);
console.log(`Starting JavaScript: ${size} KB in ${files.size} files, ${LIMIT} KB at most`);
process.exitCode = size > LIMIT ? 1 : 0;
