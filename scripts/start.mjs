// Starts the app in the browser with the local service; installs and builds whatever is missing.
import { spawn } from 'node:child_process';
import { buildWeb, installPackages } from './lib/prepare.mjs';
import { root } from './lib/shell.mjs';

const parent = process.ppid;
await installPackages();
if (!process.argv.includes('--watch')) await buildWeb();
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
