// Puts what always loads into few files. The browser would ask for some two hundred.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { rolldown } from 'rolldown';

/**
 * One after the other: the home tab with what it loads by itself, then the effects, and what the app
 * needs to speak without a network. The controls' own small parts are all named p-…
 */
const KINDS = {
  start: ['main', 'home.page', 'luxon', 'tab-icons', 'p-.+'],
  effects: ['effects'],
  notice: ['toast-controller', 'loading-controller', 'alert-controller'],
  'all-effects': ['all-effects'],
};
/** Screens that people open by a link: many small parts, which load together too. */
const LINKED = ['event.page', 'seatplan.page', 'reservation.routes'];
const SMALL = 20_000;
/** The browser reads a script in one go, and a visitor's touch waits for it. */
const MOST_AT_ONCE = 310_000;

/** What loads later is asked for again when the network has lost it: core/server/load-part.ts */
const makePatient = (code) =>
  code.replaceAll(/\bimport\(("\.\/[^"]+\.js")\)/g, 'loadPart(()=>import($1))');

export async function groupStart(folder) {
  const files = readdirSync(folder).filter((file) => file.endsWith('.js'));
  const code = new Map(
    files.map((file) => [file, makePatient(readFileSync(join(folder, file), 'utf8'))]),
  );
  const find = (name) => {
    const found = files.filter((file) => new RegExp(`^${name}-[\\w-]{8}\\.js$`).test(file));
    if (!found.length) throw new Error(`tools/group.js names ${name}, which is no longer there`);
    return found;
  };
  const [main] = find('main');

  /** These files and all that they import at once, which stands before them. */
  const withImports = (wanted) => {
    const seen = new Set();
    const sorted = new Set();
    const add = (file) => {
      if (seen.has(file)) return;
      seen.add(file);
      for (const [, name] of code.get(file).matchAll(/(?:from|import)\s*"\.\/([^"]+\.js)"/g))
        add(name);
      sorted.add(file);
    };
    wanted.forEach(add);
    return sorted;
  };
  const kinds = Object.entries(KINDS).map(([name, names]) => [
    name,
    withImports(names.flatMap(find)),
  ]);
  const always = new Set(kinds.flatMap(([, members]) => [...members]));
  /** What needs something large stays by itself, or all others would bring that along. */
  const isSmall = (file) =>
    [...withImports([file])]
      .filter((member) => !always.has(member))
      .reduce((size, member) => size + code.get(member).length, 0) < SMALL;
  kinds.push(['parts', [...withImports(LINKED.flatMap(find))].filter(isSmall)]);
  const groupOf = new Map();
  const groups = kinds.flatMap(([kind, members]) => {
    const parts = [];
    let size = MOST_AT_ONCE;
    for (const file of members) {
      if (groupOf.has(file)) continue;
      size += code.get(file).length;
      if (size > MOST_AT_ONCE) {
        parts.push(`${kind}-${parts.length + 1}`);
        size = code.get(file).length;
      }
      groupOf.set(file, parts.at(-1));
    }
    return parts;
  });

  const bundle = await rolldown({
    input: main,
    preserveEntrySignatures: false,
    plugins: [
      {
        name: 'built-files',
        resolveId(source) {
          const file = source.replace(/^\.\//, '');
          return code.has(file) ? file : { id: source, external: true };
        },
        load: (id) => code.get(id),
      },
    ],
  });
  const { output } = await bundle.generate({
    minify: { mangle: false, compress: false },
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: ({ name }) => `${name.replace(/-[\w-]{8}$/, '')}-[hash].js`,
    codeSplitting: {
      groups: groups.map((name, index) => ({
        name,
        test: (id) => groupOf.get(id) === name,
        priority: groups.length - index,
      })),
    },
  });
  await bundle.close();
  files.forEach((file) => rmSync(join(folder, file)));
  for (const { fileName, code: text } of output) writeFileSync(join(folder, fileName), text);

  // The page is painted before them: it shows the shape of the first screen.
  const entry = output.find(({ isEntry }) => isEntry);
  const preloaded = output.filter(({ name }) => /^(start|effects)-\d|^rolldown-runtime/.test(name));
  const links = preloaded.map(
    ({ fileName }) => `<link rel="modulepreload" href="${fileName}" fetchpriority="low" />`,
  );
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8')
    .replaceAll(/<link rel="modulepreload"[^>]*>/g, '')
    .replace(`src="${main}"`, `src="${entry.fileName}" fetchpriority="low"`)
    .replace('</head>', `${links.join('')}</head>`);
  writeFileSync(page, html);
}
