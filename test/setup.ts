import { createServer } from 'node:net';
import { localValues } from '../service/environment';

/** Each test file gets a port of its own; `startService()` in service/testing listens on it. */
async function freePort(): Promise<number> {
  return new Promise((resolve) => {
    const server = createServer().listen(0, '127.0.0.1', () => {
      const { port } = server.address() as { port: number };
      server.close(() => resolve(port));
    });
  });
}

const port = await freePort();
globalThis.__QUAREL_ENV__ = localValues(`http://127.0.0.1:${port}`);
