import type { ApiResponse, RequestConfig } from '@/api/client';
import { errorStatus } from '@/api/errors';
import { recoverDone, recoverLost } from '@/api/retry';
import type { CrewMember, CursorPage } from '@/records';
import { isChosen, type Selection } from './selection';

/**
 * The service allows one invitation a day. A refusal for that reason proves that an earlier
 * invitation, whose response was lost, has arrived.
 */
export const inviteOnce = (call: () => Promise<ApiResponse>): Promise<ApiResponse> =>
  recoverLost(call(), () =>
    call().catch((refusal) => {
      if (errorStatus(refusal) !== 400) throw refusal;
      return { status: 200, data: undefined };
    }),
  );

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
    return data.results.some(
      ({ id, invite_status = 0 }) => invite_status > 0 && isChosen(selection, id),
    );
  });
