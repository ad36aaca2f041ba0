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

/** Handles a link as if the system had opened the app with it. */
export function emitLink(link: string): void {
  for (const listener of listeners) listener(link);
}

/** Opens an address in another app. Rejects if no app can open it. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(address);
}

/** Opens the app's page in the system settings, where permissions are changed. */
export async function openAppSettings(): Promise<void> {
  await Linking.openSettings().catch(() => undefined);
}
