import { log } from '../log';

type RecordedCall = { service: string; call: string; args: unknown[] };

/** Enough for any test; a long session must not fill the memory. */
const LIMIT = 1000;
const calls: RecordedCall[] = [];

/**
 * Notes a call to an outside service that has no SDK in this build. The log gets the names alone:
 * arguments may hold keys, addresses or phone numbers.
 */
export function record(service: string, call: string, ...args: unknown[]): void {
  calls.push({ service, call, args });
  if (calls.length > LIMIT) calls.shift();
  log(`[${service}] ${call}`);
}

/** What was recorded, oldest first; of one service when it is named. */
export function recorded(service?: string): RecordedCall[] {
  return calls.filter((each) => !service || each.service === service);
}

export function clearRecorded(): void {
  calls.length = 0;
}
