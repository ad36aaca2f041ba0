import { sameId } from '@/foundation/sameId';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useLeaveThis } from './useLeaveThis';

/** Closes a page when the user blocks the member, or leaves the crew, that it is about. */
export function useLeaveWith(news: 'blocked' | 'crewLeft', id?: number): void {
  const leaveThis = useLeaveThis();
  useRecordEvent(news, (left) => {
    if (sameId(left, id)) leaveThis();
  });
}
