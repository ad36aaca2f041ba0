import { useSyncExternalStore } from 'react';
import { getTimeAgo } from './date';

const OFTEN = 10_000;

/** One timer for all rows, and none without any. */
const rows = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

function everyMoment(tell: () => void) {
  rows.add(tell);
  timer ??= setInterval(() => {
    for (const each of rows) each();
  }, OFTEN);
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
