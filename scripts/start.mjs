// Starts the app in the browser, or on a simulated phone there, with the local service; installs and
// builds whatever is missing.
import { spawn } from 'node:child_process';
import { parseArgs } from 'node:util';
import { buildWeb, installPackages } from './lib/prepare.mjs';
import { root } from './lib/shell.mjs';

const parent = process.ppid;
const { watch, phone } = parseArgs({
  options: { watch: { type: 'boolean' }, phone: { type: 'string' } },
  strict: false,
}).values;
if (phone && (watch || !['android', 'ios'].includes(phone))) {
  console.error('--phone is followed by android or ios, and goes without --watch.');
  process.exit(1);
}
await installPackages();
if (phone) {
  // Needs packages itself.
  const { buildPhone } = await import('../test/phone/build.mjs');
  await buildPhone(phone);
} else if (!watch) await buildWeb();
// Not through npx, which would end without stopping the service.
const service = spawn(
  process.execPath,
  ['--import', 'tsx', 'service/main.ts', ...process.argv.slice(2)],
  { cwd: root, stdio: 'inherit' },
);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => service.kill(signal));
// Ending npm ends the shell it started, but not this process, so it checks for its parent.
setInterval(() => process.ppid === parent || service.kill(), 500).unref();
service.on('close', (code) => process.exit(code ?? 0));
