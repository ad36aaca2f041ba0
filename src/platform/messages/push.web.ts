import type { PushAuthorization, PushMessage, Unsubscribe } from './push.types';

const authorizations: Record<NotificationPermission, PushAuthorization> = {
  granted: 'authorized',
  denied: 'denied',
  default: 'undetermined',
};

export async function pushAuthorization(): Promise<PushAuthorization> {
  return authorizations[Notification.permission];
}

export async function askForPush(): Promise<PushAuthorization> {
  return authorizations[await Notification.requestPermission()];
}

// No push service stands behind a page: the token only makes it a device like any other.
let token: string | undefined;

export async function pushToken(): Promise<string> {
  token ??= `browser-${crypto.randomUUID()}`;
  return token;
}

export async function deletePushRegistration(): Promise<void> {
  token = undefined;
}

/** A message is an event of the window: `new CustomEvent('push', { detail: message })`. */
export function onPushMessage(listener: (message: PushMessage) => void): Unsubscribe {
  const receive = (event: Event) => listener((event as CustomEvent<PushMessage>).detail);
  window.addEventListener('push', receive);
  return () => window.removeEventListener('push', receive);
}
