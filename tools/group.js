// Puts what the home tab always needs into one file. The browser would ask for sixty, in four steps.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { rolldown } from 'rolldown';

/** The first screen, and what it loads by itself. */
const FIRST_SCREEN = ['main', 'home.page', 'luxon', 'tab-icons'];
const BESIDE_IT = ['effects'];

export async function groupStart(folder) {
  const files = readdirSync(folder).filter((file) => file.endsWith('.js'));
  const code = new Map(files.map((file) => [file, readFileSync(join(folder, file), 'utf8')]));
  const find = (name) => files.find((file) => new RegExp(`^${name}-[\\w-]{8}\\.js$`).test(file));
  const main = find('main');

  /** These files, and all that they import at once. */
  const withImports = (names) => {
    const found = new Set(names.map(find));
    for (const file of found)
      for (const [, name] of code.get(file).matchAll(/(?:from|import)\s*"\.\/([^"]+\.js)"/g))
        found.add(name);
    return found;
  };
  const start = withImports(FIRST_SCREEN);
  const effects = withImports(BESIDE_IT);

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
      groups: [
        { name: 'start', test: (id) => start.has(id), priority: 2 },
        { name: 'effects', test: (id) => effects.has(id), priority: 1 },
      ],
    },
  });
  await bundle.close();
  files.forEach((file) => rmSync(join(folder, file)));
  for (const { fileName, code: text } of output) writeFileSync(join(folder, fileName), text);

  const entry = output.find(({ isEntry }) => isEntry);
  const preloaded = output.filter(({ name }) =>
    ['start', 'effects', 'rolldown-runtime'].includes(name),
  );
  const links = preloaded.map(({ fileName }) => `<link rel="modulepreload" href="${fileName}" />`);
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8').replace(main, entry.fileName);
  writeFileSync(page, html.replace('</head>', `${links.join('')}</head>`));
}
