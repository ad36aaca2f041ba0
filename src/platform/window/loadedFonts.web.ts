import { useSyncExternalStore } from 'react';

function subscribe(tell: () => void) {
  document.fonts.addEventListener('loadingdone', tell);
  return () => document.fonts.removeEventListener('loadingdone', tell);
}
const count = () => [...document.fonts].filter(({ status }) => status === 'loaded').length;

export const useLoadedFonts = (): number => useSyncExternalStore(subscribe, count);
