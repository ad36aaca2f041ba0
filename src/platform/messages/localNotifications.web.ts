import type { PushMessage, Unsubscribe } from './push.types';

const shown = new Set<Notification>();
const pressed = new EventTarget();

export async function createNotificationChannel(): Promise<void> {
  // Channels are Android's.
}

export async function showNotification(message: PushMessage, identifier: string): Promise<void> {
  const { title, body, picture } = message;
  const notification = new Notification(title, { body, icon: picture, tag: identifier });
  notification.onclick = () => pressed.dispatchEvent(new CustomEvent('press', { detail: message }));
  shown.add(notification);
}

export async function removeAllNotifications(): Promise<void> {
  for (const notification of shown) notification.close();
  shown.clear();
}

export async function setBadge(count: number): Promise<void> {
  await navigator.setAppBadge?.(count);
}

export function onNotificationPress(listener: (message: PushMessage) => void): Unsubscribe {
  const receive = (event: Event) => listener((event as CustomEvent<PushMessage>).detail);
  pressed.addEventListener('press', receive);
  return () => pressed.removeEventListener('press', receive);
}

let isLaunchHandled = false;

/** `/?push=TYPE&room_id=…` starts the page as if a notification had been tapped. */
export function launchNotification(): PushMessage | undefined {
  const { push: type, ...data } = Object.fromEntries(new URLSearchParams(window.location.search));
  if (!type || isLaunchHandled) return undefined;
  isLaunchHandled = true;
  return { id: 'launch', title: '', body: '', data: { ...data, type } };
}
