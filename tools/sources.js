// Knows whether the app was built from the files as they are now.
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';

const STAMP = 'dist/app/sources';
/** What the build reads beside `src/`. Of the packages, those count that are installed. */
const OTHERS = [
  'angular.json',
  'tsconfig.json',
  'tsconfig.app.json',
  'node_modules/.package-lock.json',
  'tools/build.js',
  'tools/group.js',
  'tools/texts.ts',
];

/** To be asked before the build: what changes meanwhile is not in it for certain. */
export function hashSources() {
  const sources = readdirSync('src', { recursive: true })
    .filter((file) => extname(file) && !file.endsWith('.spec.ts'))
    .map((file) => join('src', file));
  const hash = createHash('sha256');
  for (const file of [...sources.sort(), ...OTHERS]) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

export const rememberBuild = (hash) => writeFileSync(STAMP, hash);

export const isBuilt = () => existsSync(STAMP) && readFileSync(STAMP, 'utf8') === hashSources();
