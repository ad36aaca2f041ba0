import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { connect } from 'node:net';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { freePort } from '../test/freePort';

const reaches = (host: string, port: number) =>
  new Promise<boolean>((resolve) => {
    const socket = connect({ host, port, timeout: 2_000 });
    const end = (isOpen: boolean) => () => {
      socket.destroy();
      resolve(isOpen);
    };
    socket.on('connect', end(true)).on('error', end(false)).on('timeout', end(false));
  });

/** How others in the network reach this computer. */
const ownAddresses = Object.values(networkInterfaces())
  .flatMap((addresses) => addresses ?? [])
  .filter(({ internal, scopeid }) => !internal && !scopeid)
  .map(({ address }) => address);

it('the sources are served to this computer only', async () => {
  const port = await freePort();
  const service = spawn(
    process.execPath,
    ['--import', 'tsx', 'service/main.ts', '--watch', '--port', String(port)],
    // Metro doesn't start in tests.
    { cwd: join(__dirname, '..'), env: { ...process.env, NODE_ENV: 'development' } },
  );
  try {
    await once(service.stdout, 'data');
    // Metro has the next port.
    expect(await reaches('127.0.0.1', port + 1)).toBe(true);
    const others = ownAddresses.flatMap((address) =>
      [port, port + 1].map((each) => reaches(address, each)),
    );
    expect(await Promise.all(others)).not.toContain(true);
  } finally {
    service.kill();
    await once(service, 'exit');
  }
});
