import { createServer } from 'node:net';

// Below the range from which the system assigns ports.
const FIRST = 11_000;
const COUNT = 20_000;

/**
 * Finds a free port for this process. Several processes search at the same time and use their port
 * only a little later, so each starts at a different number.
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
