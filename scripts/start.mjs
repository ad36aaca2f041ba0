// Starts the app in the browser against the local service: installs and builds what is missing.
import { spawn } from 'node:child_process';
import { buildWeb, installPackages } from './lib/prepare.mjs';
import { root } from './lib/shell.mjs';

const parent = process.ppid;
await installPackages();
if (!process.argv.includes('--watch')) await buildWeb();
// Not by npx, which would end without it.
const service = spawn(
  process.execPath,
  ['--import', 'tsx', 'service/main.ts', ...process.argv.slice(2)],
  { cwd: root, stdio: 'inherit' },
);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => service.kill(signal));
// Whoever ends npm ends the shell that it has started, but not what runs in there.
setInterval(() => process.ppid === parent || service.kill(), 500).unref();
service.on('close', (code) => process.exit(code ?? 0));
