import { log } from '../log';

type RecordedCall = { service: string; call: string; args: unknown[] };

/** Keeps a long session from filling the memory. */
const LIMIT = 1000;
const calls: RecordedCall[] = [];

/**
 * Records a call to an outside service that has no SDK in this build. The log shows only names:
 * arguments may hold keys, addresses or phone numbers.
 */
export function record(service: string, call: string, ...args: unknown[]): void {
  calls.push({ service, call, args });
  if (calls.length > LIMIT) calls.shift();
  log(`[${service}] ${call}`);
}

/** The recorded calls, oldest first, of one service or all. */
export function recorded(service?: string): RecordedCall[] {
  return calls.filter((each) => !service || each.service === service);
}

export function clearRecorded(): void {
  calls.length = 0;
}
