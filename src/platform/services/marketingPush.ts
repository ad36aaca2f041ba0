import type { Unsubscribe } from '../messages/push.types';
import { record } from './recorder';

// Marketing messages, by push and inside the app. The vendor's SDK takes the place of `send`.
const send = (call: string, ...args: unknown[]) => record('marketingPush', call, ...args);

export function initialize(appId: string): void {
  send('initialize', appId);
}

export function optIn(): void {
  send('optIn');
}

export function optOut(): void {
  send('optOut');
}

export function login(id: string): void {
  send('login', id);
}

export function logout(): void {
  send('logout');
}

export function addEmail(address: string): void {
  send('addEmail', address);
}

export function addSms(number: string): void {
  send('addSms', number);
}

export function addTag(key: string, value: string): void {
  send('addTag', key, value);
}

/** In-app messages can wait for this value. */
export function addTrigger(key: string, value: unknown): void {
  send('addTrigger', key, value);
}

export type MarketingPress = { launchUrl?: string; data?: Record<string, unknown> };

/** Presses on the service's own messages. */
export function onPress(listener: (press: MarketingPress) => void): Unsubscribe {
  send('onPress', listener);
  return () => send('offPress', listener);
}
