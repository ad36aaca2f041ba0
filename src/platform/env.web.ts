import type { BuildKey, BuildValues } from './env';

declare global {
  /** Written into the page by the local service, before the app's own script runs. */
  var __QUAREL_ENV__: BuildValues | undefined;
}

export function buildValue(key: BuildKey): string {
  return globalThis.__QUAREL_ENV__?.[key] ?? '';
}
