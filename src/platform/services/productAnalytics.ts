import type { EventValues } from './analytics';
import { record } from './recorder';

// Product analytics. The vendor's SDK takes the place of `send`.
const send = (call: string, ...args: unknown[]) => record('productAnalytics', call, ...args);

export function initialize(key: string): void {
  send('initialize', key);
}

/** Reports the start and end of each session from now on. */
export function trackSessions(): void {
  send('trackSessions');
}

export function event(name: string, values: EventValues): void {
  send('event', name, values);
}

export function setUserId(id: string | null): void {
  send('setUserId', id);
}

export function setUserProperties(properties: Record<string, string | number>): void {
  send('setUserProperties', properties);
}

export function clearUserProperties(): void {
  send('clearUserProperties');
}

export function increase(property: string, by: number): void {
  send('increase', property, by);
}
