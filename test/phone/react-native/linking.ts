// Links that open the app, and those that the app opens.
import { emit } from '../engine';
import type { NativeLibrary } from '../library';

window.addEventListener('link', (event) => emit('url', { url: (event as CustomEvent).detail }));

async function openURL(address: string): Promise<void> {
  if (!/^(https?|mailto|tel|sms):/i.test(address)) throw new Error('No app takes this address');
  const link = document.createElement('a');
  link.href = address;
  link.rel = 'noopener';
  if (/^http/i.test(address)) link.target = '_blank';
  link.click();
}

const links = {
  getInitialURL: async () => new URLSearchParams(location.search).get('link'),
  openURL,
  canOpenURL: async () => true,
  openSettings: async () => undefined,
};

export const linking: NativeLibrary = {
  // The first is iOS's, the second Android's.
  modules: { LinkingManager: links, IntentAndroid: links },
};
