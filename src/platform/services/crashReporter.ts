import { record } from './recorder';

// Crash reports. The vendor's SDK takes the place of `send`.
const send = (call: string, ...args: unknown[]) => record('crashReporter', call, ...args);

export async function enable(): Promise<void> {
  send('enable');
}

/** A log line that is attached to the next report. */
export function breadcrumb(message: string): void {
  send('breadcrumb', message);
}

export function recordError(error: unknown): void {
  send('recordError', error);
}

export function setUserId(id: string): void {
  send('setUserId', id);
}

/** Replaces all earlier attributes. */
export function setAttributes(attributes: Record<string, string>): void {
  send('setAttributes', attributes);
}
