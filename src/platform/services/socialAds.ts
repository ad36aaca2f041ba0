import type { EventValues } from './analytics';
import { record } from './recorder';

// Social ads. The vendor's SDK takes the place of `send`.
const send = (call: string, ...args: unknown[]) => record('socialAds', call, ...args);

export function initialize(options: { appId: string; isAdvertiserTracked: boolean }): void {
  send('initialize', options);
}

export function event(name: string, values: EventValues): void {
  send('event', name, values);
}
