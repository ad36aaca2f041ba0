/*
 * Returns a function that sends one event to three trackers, on its first call only.
 */
import { useRef } from 'react';
import type { EventParams } from '@/foundation/tracking/events';
import {
  amplitudeEventTrack,
  eventTrack,
  facebookEventTrack,
} from '@/foundation/tracking/tracking';

/** Reports the first play of a player, however often it plays. */
export function usePlayReport(params: EventParams['video_play'] | undefined) {
  const hasPlayed = useRef(false);
  return () => {
    if (hasPlayed.current) return;
    // Set before params are checked, so a first play without them also uses up the report.
    hasPlayed.current = true;
    if (!params) return;
    eventTrack('video_play', '', params);
    amplitudeEventTrack('video_play', '', params);
    facebookEventTrack('video_play', '', params);
  };
}
