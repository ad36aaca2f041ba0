import { Linking } from 'react-native';

/** Links that the system opens the app with, and addresses that the app hands to the system. */
type Listener = (link: string) => void;

const listeners = new Set<Listener>();

/** The link that started the app; empty when there was none. */
export async function initialLink(): Promise<string> {
  return (await Linking.getInitialURL()) ?? '';
}

export function onLink(listener: Listener): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  listeners.add(listener);
  return () => {
    subscription.remove();
    listeners.delete(listener);
  };
}

/** Takes a link as if the system had opened the app with it. */
export function emitLink(link: string): void {
  for (const listener of listeners) listener(link);
}

/** Rejects when no app takes the address. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(address);
}

/** The app's own page in the system's settings, where its permissions are changed. */
export async function openAppSettings(): Promise<void> {
  await Linking.openSettings().catch(() => undefined);
}
