import { sameId } from '@/foundation/sameId';
import { useNews } from '@/stores/useNews';
import { useLeaveThis } from './useLeaveThis';

/** Closes a page without a word once the user blocks whom it is about, or leaves the crew that it is of. */
export function useLeaveWith(news: 'blocked' | 'crewLeft', id?: number): void {
  const leaveThis = useLeaveThis();
  useNews(news, (left) => {
    if (sameId(left, id)) leaveThis();
  });
}
