import { sameId } from '@/foundation/sameId';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useLeaveThis } from './useLeaveThis';

/** Closes a page when the user blocks the member, or leaves the crew, that it is about. */
export function useLeaveOnEvent(event: 'blocked' | 'crewLeft', id?: number): void {
  const leaveThis = useLeaveThis();
  useRecordEvent(event, (changedId) => {
    if (sameId(changedId, id)) leaveThis();
  });
}
