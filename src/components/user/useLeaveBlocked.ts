import { useEffect } from 'react';
import { sameId } from '@/foundation/sameId';
import { useEvent } from '@/foundation/useEvent';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { subscribe } from '@/stores/changes';
import { useStore } from '@/stores/root';

/** Closes a page that is about somebody, or that they have made, once the user blocks them. */
export function useLeaveBlocked(userId?: number): void {
  const store = useStore();
  const leaveThis = useLeaveThis();
  const hear = useEvent((blockedId: number) => {
    if (sameId(blockedId, userId)) leaveThis();
  });
  useEffect(() => subscribe(store, { blocked: hear }), [store]);
}
