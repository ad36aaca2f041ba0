import type { Unsubscribe } from '../messages/push.types';
import { record } from './recorder';

// Links that open the app from elsewhere. The vendor's SDK takes the place of `send`.
const send = (call: string, ...args: unknown[]) => record('deepLinkService', call, ...args);

export function setIdentity(id: string): void {
  send('setIdentity', id);
}

export function logout(): void {
  send('logout');
}

/** Opens a link on the service's host. The service tells the app where it leads. */
export function openLink(link: string): void {
  send('openLink', link);
}

/** What the service resolved an opened link to. */
export type OpenedLink = {
  /** The link is one of the service's own. */
  isOwn: boolean;
  path?: string;
  fallback?: { ios?: string; android?: string };
};

/** Links that were resolved without an error. */
export function onOpenedLink(listener: (link: OpenedLink) => void): Unsubscribe {
  send('onOpenedLink', listener);
  return () => send('offOpenedLink', listener);
}
