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

// There is no push service in a browser: the token only registers the page as a device.
let token: string | undefined;

export async function pushToken(): Promise<string> {
  token ??= `browser-${crypto.randomUUID()}`;
  return token;
}

export async function deletePushRegistration(): Promise<void> {
  token = undefined;
}

/** Messages are window events: `new CustomEvent('push', { detail: message })`. */
export function onPushMessage(listener: (message: PushMessage) => void): Unsubscribe {
  const receive = (event: Event) => listener((event as CustomEvent<PushMessage>).detail);
  window.addEventListener('push', receive);
  return () => window.removeEventListener('push', receive);
}
