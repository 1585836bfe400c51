// Finds classes of effects that nobody starts. The feature they belong to would be dead, its tests green.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).map((file) =>
  join('src', file),
);
const read = (file: string) => readFileSync(file, 'utf8');
const find = (pattern: RegExp) => files.filter((file) => pattern.test(file));
const fail = (fault: string) => {
  console.error(fault);
  process.exitCode = 1;
};

const lists = find(/^src[\\/]\w+[\\/](late-)?effects\.ts$/);
// What is only imported is not started.
const listed = new Set(
  lists.flatMap(
    (file) =>
      read(file)
        .split('export const')[1]
        .match(/\b\w+Effects\b/g) ?? [],
  ),
);
for (const file of find(/\.effects\.ts$/)) {
  for (const [, name] of read(file).matchAll(/export class (\w+Effects)\b/g)) {
    if (!listed.has(name)) fail(`${file}: ${name} stands in no effects.ts or late-effects.ts`);
  }
}

const code = find(/(?<!\.spec)\.ts$/);
for (const list of lists) {
  const [, name] = read(list).match(/export const (\w+)/) ?? [];
  const isUsed = code.some((file) => file !== list && new RegExp(`\\b${name}\\b`).test(read(file)));
  if (!isUsed) fail(`${list}: nobody starts ${name}`);
}
