// The browser of the end-to-end tests.
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];
const HELP =
  'No Chromium could be found or installed. Install one yourself and name it: CHROMIUM_PATH=/path/to/chromium npm test';

function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** Chosen by hand, installed on the machine, or downloaded by the test runner. */
export function findChromium(): string | undefined {
  const chosen = process.env['CHROMIUM_PATH'];
  if (chosen) return chosen;
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return [
    ...folders.flatMap((folder) => NAMES.map((name) => join(folder, name))),
    chromium.executablePath(),
  ].find(isProgram);
}

function run(command: string): void {
  spawnSync(command, { shell: true, stdio: 'ignore', timeout: 600_000 });
}

/** Installs a Chromium where there is none. */
export function provideChromium(): void {
  if (findChromium()) return;
  console.log('Installing Chromium for the end-to-end tests');
  if (existsSync('/etc/debian_version') && process.getuid?.() === 0)
    run('apt-get update && apt-get install --yes --no-install-recommends chromium');
  if (!findChromium()) run('npx playwright install chromium');
  if (!findChromium()) throw new Error(HELP);
}
