import { useEffect, useRef } from 'react';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import type { FeedData } from '@/records';

/** Tracks the post at which the user has stopped scrolling for a second. */
export function useReadingReport() {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useEvent(({ id }: FeedData) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => trackEvent('scroll_feedlist', { feed_id: id }), 1_000);
  });
}
