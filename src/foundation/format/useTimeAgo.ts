import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { getTimeAgo } from './date';

const OFTEN = 10_000;

/** One timer for all rows, and none without any. */
const rows = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;
const tellAll = () => {
  for (const each of rows) each();
};
// The phone may have been put away for hours.
AppState.addEventListener('change', tellAll);

function everyMoment(tell: () => void) {
  rows.add(tell);
  timer ??= setInterval(tellAll, OFTEN);
  return () => {
    rows.delete(tell);
    if (rows.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

/** `getTimeAgo` for a row that stays drawn: it goes on with the clock. */
export const useTimeAgo = (time: Parameters<typeof getTimeAgo>[0]): string =>
  useSyncExternalStore(everyMoment, () => getTimeAgo(time));
