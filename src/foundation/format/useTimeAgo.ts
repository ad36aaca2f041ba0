import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { getTimeAgo } from './date';

const INTERVAL = 10_000;

/** All rows share one timer, which runs only while there are any. */
const rows = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;
const updateAll = () => {
  for (const each of rows) each();
};
// The app may have been in the background for hours.
AppState.addEventListener('change', updateAll);

function subscribe(update: () => void) {
  rows.add(update);
  timer ??= setInterval(updateAll, INTERVAL);
  return () => {
    rows.delete(update);
    if (rows.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

/** `getTimeAgo` that updates itself while the row is shown. */
export const useTimeAgo = (time: Parameters<typeof getTimeAgo>[0]): string =>
  useSyncExternalStore(subscribe, () => getTimeAgo(time));
