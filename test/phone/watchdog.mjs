// Runs in a thread of its own: if the app blocks the process for a minute, it prints the call stack
// and ends the process.
import { writeSync } from 'node:fs';
import { Session } from 'node:inspector';
import { parentPort } from 'node:worker_threads';

const PATIENCE = 60_000;

let last = Date.now();
parentPort.on('message', () => {
  last = Date.now();
});

const watch = setInterval(() => {
  if (Date.now() - last < PATIENCE) return;
  clearInterval(watch);
  const walk = new Session();
  walk.connectToMainThread();
  walk.on('Debugger.paused', ({ params }) => {
    const calls = params.callFrames.map(
      ({ functionName, location }) => `  ${functionName || '?'}:${location.lineNumber + 1}`,
    );
    writeSync(2, `The app has blocked the process for a minute:\n${calls.join('\n')}\n`);
    process.kill(process.pid, 'SIGKILL');
  });
  walk.post('Debugger.enable');
  walk.post('Debugger.pause');
}, 1_000);
