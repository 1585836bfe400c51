// Checks every edition, and every edition with what its test build lays over it, against the schema.
import Ajv, { ValidateFunction } from 'ajv';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { overlay } from '../src/store/model/overlay';

const FOLDER = 'src/assets/config';
const read = (file: string) =>
  JSON.parse(readFileSync(`${FOLDER}/${file}`, 'utf8')) as Record<string, unknown>;

/** Taken over from another edition, it would tell visitors of the wrong house. */
const OWN = {
  type: 'object',
  required: [
    'AppName',
    'websiteUrl',
    'legalName',
    'TC_LINK',
    'PARTNER_TC_LINK',
    'DEEPLINK_URL',
    'SUPPORT_MAIL',
    'ZENDESK',
    'payment',
  ],
  properties: {
    ZENDESK: { type: ['object', 'null'], required: ['SUBDOMAIN'] },
    payment: { type: ['object', 'null'], required: ['merchantIdentifier', 'merchantName'] },
  },
};

const build = readFileSync('angular.json', 'utf8');
const ajv = new Ajv({ allErrors: true, allowUnionTypes: true });
ajv.addFormat('icon', (name) => existsSync(`node_modules/ionicons/dist/svg/${name}.svg`));
const isValid = ajv.compile(read('schemas/config.schema.json'));
const speaksForItself = ajv.compile(OWN);
const explain = ({ errors }: ValidateFunction) =>
  ajv.errorsText(errors, { separator: '\n  ', dataVar: '' });
for (const file of readdirSync(FOLDER).filter((name) => name.endsWith('.json'))) {
  const edition = file.replace('-test.json', '.json');
  const files = new Set(['config.lmapp.json', edition, file]);
  if (!isValid([...files].map(read).reduce(overlay))) {
    console.error(`${file}: ${explain(isValid)}`);
    process.exitCode = 1;
  }
  if (file === edition && !speaksForItself(read(file))) {
    console.error(`${file}: has to say for itself, if only null:\n  ${explain(speaksForItself)}`);
    process.exitCode = 1;
  }
  const theme = `src/styles/editions/${edition.split('.')[1]}.scss`;
  // That of the first one is part of styles.scss.
  const isBuilt = edition === 'config.lmapp.json' || build.includes(theme);
  if (!existsSync(theme) || !isBuilt) {
    console.error(`${file}: ${theme} is missing, or angular.json doesn't build it`);
    process.exitCode = 1;
  }
}

// A browser runs the demo platform's identity service only with the hash that the edition names.
const { identity = {} } = read('config.lmapp.json') as { identity?: Record<string, string> };
for (const name of ['sheerIdScript', 'sheerIdStylesheet']) {
  const file = readFileSync(`demo${identity[name]}`);
  const hash = `sha384-${createHash('sha384').update(file).digest('base64')}`;
  if (hash === identity[`${name}Hash`]) continue;
  console.error(`config.lmapp.json: ${name}Hash is ${hash} by now`);
  process.exitCode = 1;
}
