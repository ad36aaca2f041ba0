import { afterAll } from 'vitest';
import { localValues } from '../service/environment';
import { freePort } from './freePort';

// Each test file gets its own port; `startService()` in service/testing listens on it.
globalThis.__QUAREL_ENV__ = localValues(`http://127.0.0.1:${await freePort()}`);

// Requests that end together with the service would log after the last test. Vitest counts that as
// an error, since its worker is closing by then.
afterAll(() => {
  const nothing = () => undefined;
  Object.assign(console, { log: nothing, warn: nothing, error: nothing });
});
