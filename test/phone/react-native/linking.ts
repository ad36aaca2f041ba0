// Links that open the app, and those that the app opens.
import { emit, reopenApp } from '../engine';
import type { NativeLibrary } from '../library';

/** The link that has opened the app. */
let first = new URLSearchParams(location.search).get('link');

window.addEventListener('link', (event) => emit('url', { url: (event as CustomEvent).detail }));
// A link after Android has closed the app, but not ended its code.
window.addEventListener('reopen', (event) => {
  first = (event as CustomEvent<string>).detail;
  reopenApp();
});

async function openURL(address: string): Promise<void> {
  window.dispatchEvent(new CustomEvent('opened', { detail: address }));
  if (!/^(https?|mailto|tel|sms):/i.test(address)) throw new Error('No app takes this address');
  const link = document.createElement('a');
  link.href = address;
  link.rel = 'noopener';
  if (/^http/i.test(address)) link.target = '_blank';
  link.click();
}

const links = {
  getInitialURL: async () => first,
  openURL,
  openSettings: async () => undefined,
};

export const linking: NativeLibrary = {
  // The first is iOS's, the second Android's.
  modules: { LinkingManager: links, IntentAndroid: links },
};
