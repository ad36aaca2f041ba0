import { record } from './recorder';

// General analytics. The vendor's SDK takes the place of `send`.
const send = (call: string, ...args: unknown[]) => record('analytics', call, ...args);

export type EventValues = Readonly<Record<string, unknown>>;

export async function enable(): Promise<void> {
  send('enable');
}

export function event(name: string, values: EventValues): void {
  send('event', name, values);
}

export function screenView(name: string, className: string): void {
  send('screenView', name, className);
}

export function setUserId(id: string | null): void {
  send('setUserId', id);
}

export function setUserProperties(properties: Record<string, string>): void {
  send('setUserProperties', properties);
}

/** Removes the data that the service keeps on the phone. */
export function reset(): void {
  send('reset');
}
