import type { RemoteConfig } from '@/records';
import { requiredValue } from '../requiredValue';

// Remote configuration, loaded as one JSON object. A vendor's SDK would take the place of
// `fetchRemoteConfig` and `values`.

type Values = Readonly<Record<string, unknown>>;

/** Limits how long the app's start can wait for it. */
const TIMEOUT = 10_000;

let values: Values = {};
let fetchedAt = Number.NEGATIVE_INFINITY;

/** Does nothing within `minimumInterval` milliseconds of the last successful fetch. */
export async function fetchRemoteConfig(minimumInterval: number): Promise<void> {
  if (Date.now() - fetchedAt < minimumInterval) return;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), TIMEOUT);
  try {
    const answer = await fetch(requiredValue('REMOTE_CONFIG_URL'), { signal: abort.signal });
    if (!answer.ok) throw new Error(`The remote configuration answered ${answer.status}`);
    values = (await answer.json()) as Values;
    fetchedAt = Date.now();
  } finally {
    clearTimeout(timer);
  }
}

// Missing values read as false, "" or 0.

export function remoteBoolean(key: keyof RemoteConfig): boolean {
  return String(values[key]) === 'true';
}

export function remoteText(key: keyof RemoteConfig): string {
  return String(values[key] ?? '');
}

export function remoteNumber(key: keyof RemoteConfig): number {
  return Number(values[key]) || 0;
}
