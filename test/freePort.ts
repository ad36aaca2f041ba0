import { createServer } from 'node:net';

// The system gives these to nobody by itself.
const FIRST = 11_000;
const COUNT = 20_000;

/**
 * A port for this process. Many look for one at the same moment and only use it a little later: each
 * begins at a place of its own.
 */
export async function freePort(): Promise<number> {
  let port = FIRST + ((process.pid * 7) % COUNT);
  while (!(await isFree(port))) port += 1;
  return port;
}

function isFree(port: number): Promise<boolean> {
  return new Promise((resolve) => {
    const server = createServer()
      .on('error', () => resolve(false))
      .listen(port, '127.0.0.1', () => server.close(() => resolve(true)));
  });
}
