// Runs the end-to-end tests on the app as it is now, with a browser that is there or is installed first.
import { spawnSync } from 'node:child_process';
import { provideChromium } from './chromium';
import { isBuilt } from './sources.js';

const run = (command: string, args: string[]) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' }).status === 0;

try {
  provideChromium();
  // A folder that somebody names is tested as it is.
  const isThere = !!process.env['APP_FOLDER'] || isBuilt() || run('npm', ['run', 'build']);
  const hasPassed = isThere && run('npx', ['playwright', 'test', ...process.argv.slice(2)]);
  process.exitCode = hasPassed ? 0 : 1;
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
