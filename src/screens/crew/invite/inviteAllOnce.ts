import type { ApiResponse, RequestConfig } from '@/api/client';
import { recoverDone } from '@/api/retry';
import type { CrewMember, CursorPage } from '@/records';
import { resultsOf } from '@/stores/paged';
import { isChosen, type Selection } from './selection';

/**
 * Invites several people who weren't invited before. After a lost response, `read` checks whether
 * one of them is invited by now.
 */
export const inviteAllOnce = (
  answer: Promise<ApiResponse>,
  selection: Selection,
  read: (config?: RequestConfig) => Promise<ApiResponse<CursorPage<CrewMember>>>,
): Promise<ApiResponse> =>
  recoverDone(answer, async () => {
    const { data } = await read();
    return resultsOf(data).some(
      ({ id, invite_status = 0 }) => invite_status > 0 && isChosen(selection, id),
    );
  });
