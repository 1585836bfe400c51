// Runs the end-to-end tests, with a browser that is there or is installed first.
import { spawnSync } from 'node:child_process';
import { provideChromium } from './chromium';

try {
  provideChromium();
  const { status } = spawnSync('npx', ['playwright', 'test', ...process.argv.slice(2)], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  process.exitCode = status ?? 1;
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
