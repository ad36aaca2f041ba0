import { useEffect, useRef } from 'react';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import type { FeedData } from '@/records';

/** Reports the post at which the user has stopped scrolling. */
export function useReadingReport() {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useEvent(({ id }: FeedData) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => trackEvent('scroll_feedlist', { feed_id: id }), 1_000);
  });
}
