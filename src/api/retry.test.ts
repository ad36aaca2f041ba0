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

/** The status that a proxy sends after a timeout. */
const LOST = 504;

it.each([
  ['a like is retried once when its response was lost', like, [LOST, 201], 201],
  ['a like that fails twice is a failure', like, [LOST, LOST], LOST],
  ['a like whose retry is refused as a repetition was successful', like, [LOST, 400], 201],
  ['a like whose retry is forbidden is a failure', like, [LOST, 403], LOST],
  ['a refused request is not retried', like, [403], 403],
  ['a 404 to the retry of a lost deletion counts as success', deletion, [LOST, 404], 204],
  ['a deletion whose retry is refused as a repetition was successful', deletion, [LOST, 409], 204],
  ['a 404 to a first deletion is a failure', deletion, [404], 404],
  ['a deletion whose retry is forbidden is a failure', deletion, [LOST, 403], LOST],
  ["a request that isn't idempotent is never retried", join, [LOST], LOST],
])('%s', async (_, send, statuses, outcome) => {
  const before = server.requests.length;
  server.answer(() => ({ status: statuses[server.requests.length - before - 1] }));
  const status = await send().then((answer) => answer.status, errorStatus);
  expect([status, server.requests.length - before]).toEqual([outcome, statuses.length]);
});

it('a cancellation during the retry is reported as cancelled, not as a failure', async () => {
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
