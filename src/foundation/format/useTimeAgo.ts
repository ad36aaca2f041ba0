import { useSyncExternalStore } from 'react';
import { getTimeAgo } from './date';

const OFTEN = 10_000;

const everyMoment = (tell: () => void) => {
  const timer = setInterval(tell, OFTEN);
  return () => clearInterval(timer);
};

/** `getTimeAgo` for a row that stays drawn: it goes on with the clock. */
export const useTimeAgo = (time: Parameters<typeof getTimeAgo>[0]): string =>
  useSyncExternalStore(everyMoment, () => getTimeAgo(time));
