// Builds the app in few files: by default the start would be split into some sixty.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, constants } from 'node:zlib';
import { groupStart } from './group.js';
import { hashSources, rememberBuild } from './sources.js';

const FOLDER = 'dist/app/browser';
const MANIFEST = 'update-manifest.json';

const sources = hashSources();
const { status } = spawnSync(`ng build ${process.argv.slice(2).join(' ')}`, {
  shell: true,
  stdio: 'inherit',
});
if (status === 0) {
  await groupStart(FOLDER);
  bringHostPage();
  if (process.env.SERVER) {
    writeIntoPage({ server: process.env.SERVER, edition: process.env.EDITION });
    leadToServer(process.env.SERVER);
  }
  writeFileSync(join(FOLDER, MANIFEST), JSON.stringify(listFiles()));
  // A phone has the files on board, and a server of its own.
  if (!process.env.SERVER) {
    compress();
    rememberBuild(sources);
  }
}
process.exitCode = status ?? 1;

/** They look after all other files of the start, and must not get lost themselves. */
function bringHostPage() {
  const page = join(FOLDER, 'index.html');
  const own = join(FOLDER, 'assets/host-page');
  const script = readFileSync(join(own, 'host-page.js'), 'utf8');
  const style = readFileSync(join(own, 'host-page.css'), 'utf8');
  const html = readFileSync(page, 'utf8')
    .replace("script-src 'self'", `script-src 'self' '${hash(script)}'`)
    .replace(/<script src="assets.host-page[^>]*>/, () => `<script>${script}`)
    .replace(/<link[^>]*host-page.css[^>]*>/, () => `<style>${style}</style>`);
  writeFileSync(page, html);
  rmSync(own, { recursive: true });
}

/** What a server would tell the page: a native shell has none of its own. */
function writeIntoPage(names) {
  const page = join(FOLDER, 'index.html');
  const metas = Object.entries(names)
    .filter(([, content]) => content)
    .map(([name, content]) => `<meta name="${name}" content="${content}" />`);
  writeFileSync(page, readFileSync(page, 'utf8').replace('<head>', `<head>${metas.join('')}`));
}

/** In a configuration a path alone is the page's own server. */
function leadToServer(server) {
  const folder = join(FOLDER, 'assets/config');
  for (const name of readdirSync(folder).filter((one) => one.endsWith('.json'))) {
    const config = readFileSync(join(folder, name), 'utf8');
    writeFileSync(join(folder, name), config.replaceAll('": "/', `": "${server}/`));
  }
}

/** Once and well, so that no server has to do it for each visitor. */
function compress() {
  const isText = /\.(js|css|json|svg)$/;
  for (const { path, size } of listFiles()) {
    if (!isText.test(path) || size < 500) continue;
    const file = join(FOLDER, path);
    const params = { [constants.BROTLI_PARAM_QUALITY]: /^(start|effects)/.test(path) ? 11 : 9 };
    writeFileSync(`${file}.br`, brotliCompressSync(readFileSync(file), { params }));
  }
}

function hash(content) {
  return `sha256-${createHash('sha256').update(content).digest('base64')}`;
}

/** What the live update compares: it loads what has changed, and takes nothing with another hash. */
function listFiles() {
  return readdirSync(FOLDER, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && entry.name !== MANIFEST)
    .map((entry) => join(entry.parentPath ?? entry.path, entry.name))
    .sort()
    .map((file) => {
      const content = readFileSync(file);
      return {
        path: file.slice(FOLDER.length + 1).replaceAll('\\', '/'),
        size: content.length,
        integrity: hash(content),
      };
    });
}
