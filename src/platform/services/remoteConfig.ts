import type { RemoteConfig } from '@/records';
import { requiredValue } from '../requiredValue';

// Switches and limits that are changed without a new version of the app. They come as one JSON
// object; a vendor's SDK would take the place of `fetchRemoteConfig` and of `values`.

type Values = Readonly<Record<string, unknown>>;

/** A service that doesn't answer must not hold up the start of the app. */
const TIMEOUT = 10_000;

let values: Values = {};
let fetchedAt = Number.NEGATIVE_INFINITY;

/** Within `minimumInterval` milliseconds of the last answer its values stand. */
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

// A value that the service doesn't hold reads as false, "" or 0.

export function remoteBoolean(key: keyof RemoteConfig): boolean {
  return String(values[key]) === 'true';
}

export function remoteText(key: keyof RemoteConfig): string {
  return String(values[key] ?? '');
}

export function remoteNumber(key: keyof RemoteConfig): number {
  return Number(values[key]) || 0;
}
