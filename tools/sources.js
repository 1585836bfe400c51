// Knows whether the app was built from the files as they are now.
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';

const STAMP = 'dist/app/sources';
const SETTINGS = ['angular.json', 'package-lock.json', 'tsconfig.json', 'tsconfig.app.json'];
const TOOLS = ['tools/build.js', 'tools/group.js', 'tools/texts.ts'];

/** To be asked before the build: what changes meanwhile is not in it for certain. */
export function hashSources() {
  const sources = readdirSync('src', { recursive: true })
    .filter((file) => extname(file) && !file.endsWith('.spec.ts'))
    .map((file) => join('src', file));
  const hash = createHash('sha256');
  for (const file of [...sources.sort(), ...SETTINGS, ...TOOLS])
    hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

export const rememberBuild = (hash) => writeFileSync(STAMP, hash);

export const isBuilt = () => existsSync(STAMP) && readFileSync(STAMP, 'utf8') === hashSources();
