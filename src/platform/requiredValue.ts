import { type BuildKey, buildValue } from './env';
import { logError } from './log';

/** A build value that must exist. Throws with its name if it is missing. */
export function requiredValue(key: BuildKey): string {
  const value = buildValue(key);
  if (value) return value;
  const message = `The build has no value for ${key}`;
  logError(message);
  throw new Error(message);
}
