import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { recordingServer } from '../../test/recordingServer';
import { getBoards } from './boards';
import { postCrewsCrewidLeave } from './crews';
import { errorStatus, isCanceled } from './errors';
import { withTimeLimit } from './timeLimit';

let server: Awaited<ReturnType<typeof recordingServer>>;
beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => {
  vi.useRealTimers();
  return server.close();
});
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1_000);

/** The outcome of a request, so far. */
function watch(request: Promise<unknown>) {
  const seen: { error?: unknown; isOver: boolean } = { isOver: false };
  request.then(
    () => {
      seen.isOver = true;
    },
    (error) => Object.assign(seen, { error, isOver: true }),
  );
  return seen;
}

it.each([
  ['a read', 30, () => getBoards()],
  ['a write', 60, () => postCrewsCrewidLeave(7)],
])('%s without a response times out after %i seconds', async (_, limit, send) => {
  server.answer(() => ({ delay: 3_600_000 }));
  const count = server.requests.length;
  const request = watch(send());
  await vi.waitFor(() => expect(server.requests).toHaveLength(count + 1));
  await seconds(limit - 1);
  expect(request.isOver).toBe(false);
  await seconds(1);
  await vi.waitFor(() => expect(request.isOver).toBe(true));
  expect([errorStatus(request.error), isCanceled(request.error)]).toEqual([undefined, false]);
  await vi.waitFor(() => expect(server.last().isAborted).toBe(true));
});

it("an upload doesn't time out while it makes progress", async () => {
  let progress = () => {};
  const told = vi.fn();
  const request = watch(
    withTimeLimit(
      { method: 'post', data: new FormData(), onUploadProgress: told },
      ({ signal, onUploadProgress }) =>
        new Promise((_, reject) => {
          progress = () => onUploadProgress?.({ loaded: 1, bytes: 1, lengthComputable: false });
          signal?.addEventListener?.('abort', () => reject(new Error('aborted')));
        }),
    ),
  );
  for (let part = 0; part < 3; part += 1) {
    await seconds(50);
    progress();
  }
  expect([request.isOver, told.mock.calls.length]).toEqual([false, 3]);
  await seconds(60);
  expect(request.isOver).toBe(true);
});
