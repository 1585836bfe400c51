// Builds the app for phones and puts it into the projects for Android Studio and Xcode.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { install } from './install.js';

const [address = ''] = process.argv.slice(2);
if (!URL.canParse(address) || new URL(address).protocol !== 'https:') {
  console.error('Name your ticketing server: npm run phone -- https://tickets.example');
  process.exit(1);
}
install();

const run = (command, env = {}) => {
  const options = { shell: true, stdio: 'inherit', env: { ...process.env, ...env } };
  const { status } = spawnSync(command, options);
  if (status) process.exit(status);
};
run('npm run --silent build', { SERVER: new URL(address).origin });
// The kit's own tool asks for a newer Node.js than everything else here: both are fetched for it.
const { version } = JSON.parse(readFileSync('node_modules/@capacitor/core/package.json', 'utf8'));
run(`npx --yes --package=node@22 --package=@capacitor/cli@${version} -- capacitor sync`);
console.log('Open android/ in Android Studio, ios/App/App.xcodeproj in Xcode.');
