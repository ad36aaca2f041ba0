import { sameId } from '@/foundation/sameId';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useLeaveThis } from './useLeaveThis';

/** Closes a page without a word once the user blocks whom it is about, or leaves the crew that it is of. */
export function useLeaveWith(news: 'blocked' | 'crewLeft', id?: number): void {
  const leaveThis = useLeaveThis();
  useRecordEvent(news, (left) => {
    if (sameId(left, id)) leaveThis();
  });
}
