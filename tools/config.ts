// Checks every edition, and every edition with what its test build lays over it, against the schema.
import Ajv from 'ajv';
import { readdirSync, readFileSync } from 'node:fs';

const FOLDER = 'src/assets/config';
const read = (file: string) =>
  JSON.parse(readFileSync(`${FOLDER}/${file}`, 'utf8')) as Record<string, unknown>;

const ajv = new Ajv({ allErrors: true });
const isValid = ajv.compile(read('schemas/config.schema.json'));
for (const file of readdirSync(FOLDER).filter((name) => name.endsWith('.json'))) {
  const edition = file.replace('-test.json', '.json');
  if (isValid({ ...read(edition), ...read(file) })) continue;
  console.error(`${file}: ${ajv.errorsText(isValid.errors, { separator: '\n  ', dataVar: '' })}`);
  process.exitCode = 1;
}
