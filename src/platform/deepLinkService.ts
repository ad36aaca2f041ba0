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
