import { localValues } from '../service/environment';
import { freePort } from './freePort';

// Each test file gets its own port; `startService()` in service/testing listens on it.
globalThis.__QUAREL_ENV__ = localValues(`http://127.0.0.1:${await freePort()}`);
