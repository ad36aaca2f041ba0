import { afterAll, beforeAll, expect, it } from 'vitest';
import { recordingServer } from '../../test/recordingServer';
import { deleteBoardsBoardid, postBoardsBoardidLike } from './boards';
import { RequestCancelToken } from './client';
import { postCrewsCrewidJoin } from './crews';
import { errorStatus, isCanceled } from './errors';

let server: Awaited<ReturnType<typeof recordingServer>>;
beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());

const like = () => postBoardsBoardidLike(7);
const deletion = () => deleteBoardsBoardid(7);
const join = () => postCrewsCrewidJoin(7, { crew_policy_agreed: true });

/** What a proxy says whose patience has ended. */
const LOST = 504;

it.each([
  ['a like whose answer was lost is sent once more', like, [LOST, 201], 201],
  ['a like that fails twice has failed', like, [LOST, LOST], LOST],
  ['what was refused is not sent again', like, [403], 403],
  ['what was deleted without an answer is gone', deletion, [LOST, 404], 204],
  ['what was gone before is told as such', deletion, [404], 404],
  ['a deletion that is refused after a lost answer has failed', deletion, [LOST, 403], LOST],
  ['what must not be done twice is sent once', join, [LOST], LOST],
])('%s', async (_, send, statuses, outcome) => {
  const before = server.requests.length;
  server.answer(() => ({ status: statuses[server.requests.length - before - 1] }));
  const status = await send().then((answer) => answer.status, errorStatus);
  expect([status, server.requests.length - before]).toEqual([outcome, statuses.length]);
});

it('what is given up while it is sent again has not failed', async () => {
  const before = server.requests.length;
  const { token, cancel } = RequestCancelToken.source();
  server.answer(() => {
    if (server.requests.length === before + 1) return { status: LOST };
    cancel();
    return { delay: 10_000 };
  });
  const error = await postBoardsBoardidLike(7, { cancelToken: token }).catch((reason) => reason);
  expect(isCanceled(error)).toBe(true);
});
