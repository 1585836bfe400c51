// Builds the app in few files: by default the start would be split into some sixty.
import { spawnSync } from 'node:child_process';

const { status } = spawnSync(`ng build ${process.argv.slice(2).join(' ')}`, {
  shell: true,
  stdio: 'inherit',
  env: { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '1' },
});
process.exitCode = status ?? 1;
