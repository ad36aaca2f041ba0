import { sameId } from '@/foundation/sameId';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useBlocked } from '@/stores/useBlocked';

/** Closes a page that is about somebody, or that they have made, once the user blocks them. */
export function useLeaveBlocked(userId?: number): void {
  const leaveThis = useLeaveThis();
  useBlocked((blockedId) => {
    if (sameId(blockedId, userId)) leaveThis();
  });
}
