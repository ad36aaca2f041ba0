/*
 * Sends one view_profile event per mounted component, as soon as the member's record is there.
 */
import { useEffect, useRef } from 'react';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import type { UserInfo } from '@/records';

/** Reports the view of a profile once. */
export function useViewReport(member: UserInfo | undefined, isMine: boolean): void {
  const isReported = useRef(false);
  const report = useEvent(() => {
    if (!member || isReported.current) return;
    isReported.current = true;
    trackEvent('view_profile', {
      type: isMine ? 'my' : 'your',
      writer_id: member.id,
      writer_nickname: member.nickname,
    });
  });
  const isThere = member !== undefined;
  // Depends on the record's presence and not on the record, so a reloaded member doesn't run the
  // effect again.
  useEffect(() => {
    if (isThere) report();
  }, [isThere]);
}
