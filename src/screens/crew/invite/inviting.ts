import type { ApiResponse, RequestConfig } from '@/api/client';
import { errorStatus } from '@/api/errors';
import { recoverDone, recoverLost } from '@/api/retry';
import type { CrewMember, CursorPage } from '@/records';
import { isChosen, type Selection } from './selection';

/** The service calls nobody twice on one day: it refuses, and that tells that the first one arrived. */
export const callOnce = (call: () => Promise<ApiResponse>): Promise<ApiResponse> =>
  recoverLost(call(), () =>
    call().catch((refusal) => {
      if (errorStatus(refusal) !== 400) throw refusal;
      return { status: 200, data: undefined };
    }),
  );

/** For many at once, of whom nobody was invited before: `read` tells whether somebody is by now. */
export const callAllOnce = (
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
