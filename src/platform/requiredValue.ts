import { type BuildKey, buildValue } from './env';
import { logError } from './log';

/** The value of `key`; without one it fails and names the key, so that the log tells what to set. */
export function requiredValue(key: BuildKey): string {
  const value = buildValue(key);
  if (value) return value;
  const message = `The build has no value for ${key}`;
  logError(message);
  throw new Error(message);
}
