/*
 * Returns a callback that sends `video_play` at most once per mounted component.
 */
import { useRef } from 'react';
import type { EventParams } from '@/foundation/tracking/events';
import { trackEvent } from '@/foundation/tracking/tracking';

/** Reports only the first play of a player. */
export function usePlayReport(params: EventParams['video_play'] | undefined) {
  const hasPlayed = useRef(false);
  return () => {
    if (hasPlayed.current) return;
    // Set even without `params`, so params that arrive after the first play send nothing.
    hasPlayed.current = true;
    if (params) trackEvent('video_play', params);
  };
}
