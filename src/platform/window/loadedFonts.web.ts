import { useSyncExternalStore } from 'react';

function subscribe(onChange: () => void) {
  document.fonts.addEventListener('loadingdone', onChange);
  return () => document.fonts.removeEventListener('loadingdone', onChange);
}
const count = () => [...document.fonts].filter(({ status }) => status === 'loaded').length;

export const useLoadedFonts = (): number => useSyncExternalStore(subscribe, count);
