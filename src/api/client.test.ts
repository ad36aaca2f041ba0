import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import type { FeedData, PostBody } from '@/records';
import { recordingServer } from '../../test/recordingServer';
import { postDevicesFcmRevokeAll, postUsersSmsLogin } from './accounts';
import { getBoards, getBoardsBoardid, postBoards, postBoardsBoardidLike } from './boards';
import { postChatroomsRoomidMessages } from './chats';
import { RequestCancelToken, setAccessToken } from './client';
import { getAppConfig } from './configuration';
import { deleteCrewsCrewidMembersBlock, postCrewsCrewidMembersInvite } from './crews';
import { errorCode, errorStatus, handleErrorRequest, isCanceled } from './errors';
import { postMedias } from './medias';
import { type CursorPage, getCursor } from './paging';

let server: Awaited<ReturnType<typeof recordingServer>>;
beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());
beforeEach(() => server.answer(() => ({})));
afterEach(() => {
  setAccessToken();
  vi.unstubAllGlobals();
});

const rejection = (request: Promise<unknown>) =>
  request.then(
    () => expect.unreachable('the request succeeded'),
    (error: unknown) => error,
  );

describe('access token', () => {
  const send = {
    api: () => getBoards(),
    upload: () => postMedias(new FormData()),
    chat: () =>
      postChatroomsRoomidMessages(1, { message_type: 'chat_message', user_id: 1, message: '' }),
    public: () => getAppConfig(),
  };

  it.each([
    ['abc', 'Bearer abc'],
    ['Bearer abc', 'Bearer abc'],
    ['', undefined],
    [undefined, undefined],
  ])('the access token %j is sent as %j, but never with public reads', async (token, header) => {
    setAccessToken('earlier');
    setAccessToken(token);
    const seen: Record<string, string | undefined> = {};
    for (const [client, request] of Object.entries(send)) {
      await request();
      seen[client] = server.last().headers.authorization;
    }
    expect(seen).toEqual({ api: header, upload: header, chat: header, public: undefined });
  });

  it('a request keeps its access token when that is removed right after it was sent', async () => {
    setAccessToken('abc');
    const device = { registration_id: '', device_id: '', type: '', nickname: '' } as const;
    const revoke = postDevicesFcmRevokeAll(device);
    setAccessToken();
    await revoke;
    expect(server.last().headers.authorization).toBe('Bearer abc');
  });
});

describe('what is sent', () => {
  it.each([
    ['7/like?x=', '/v3/boards/7%2Flike%3Fx%3D'],
    ['../crews', '/v3/boards/..%2Fcrews'],
    ['..', '/v3/boards/%252E%252E'],
    ['$&', '/v3/boards/%24%26'],
    [-1, '/v3/boards/-1'],
  ])("the id %j can't leave its segment of the path", async (id, url) => {
    await getBoardsBoardid(id);
    expect(server.last().url).toBe(url);
  });

  it("a query is encoded, is merged with the path's own, and leaves out undefined values", async () => {
    const params = { keyword: '텐트 +1', cursor: 'a+b/c=', sort: undefined, area_id: '' };
    await postBoardsBoardidLike(7, { params });
    const { pathname, searchParams } = new URL(server.last().url, server.origin);
    expect(pathname).toBe('/v3/boards/7/like');
    expect(Object.fromEntries(searchParams)).toEqual({
      app_version: '3.0.0',
      keyword: '텐트 +1',
      cursor: 'a+b/c=',
      area_id: '',
    });
    expect(server.last().body).toBe('');
  });

  it('a DELETE carries its data as a JSON body', async () => {
    await deleteCrewsCrewidMembersBlock(3, { data: { user_ids: [5] } });
    const { headers, body } = server.last();
    expect([headers['content-type'], body]).toEqual(['application/json', '{"user_ids":[5]}']);
  });

  it('a create reports its upload progress', async () => {
    const onUploadProgress = vi.fn();
    const post = { content: 'hello' } as PostBody;
    await postBoards(post, undefined, onUploadProgress);
    expect(server.last()).toMatchObject({ url: '/v3/boards', body: '{"content":"hello"}' });
    expect(onUploadProgress).toHaveBeenCalledWith(expect.objectContaining({ loaded: 19 }));
  });

  it('an invitation of all users sends is_all in the query', async () => {
    const body = { user_ids: [], exclude_user_ids: [4, 5] };
    await postCrewsCrewidMembersInvite('?is_all=true', 12, body);
    expect(server.last()).toMatchObject({
      url: '/crews/12/members/invite?is_all=true',
      body: JSON.stringify(body),
    });
  });

  it('an upload sends its multipart boundary', async () => {
    const form = new FormData();
    form.append('images', new Blob(['pixels']), 'tent.jpg');
    await postMedias(form);
    const { headers, body } = server.last();
    const [, boundary] =
      headers['content-type']?.match(/^multipart\/form-data; boundary=(.+)$/) ?? [];
    expect(body).toContain(`--${boundary}\r\n`);
    expect(body).toContain('pixels');
  });
});

describe('paging', () => {
  it('loads a list up to its last page', async () => {
    const pages = [
      '/v3/boards',
      '/v3/boards?cursor=2&keyword=%ED%85%90%ED%8A%B8',
      '/v3/boards?cursor=3',
    ];
    server.answer(({ url }) => {
      const page = pages.indexOf(url);
      const next = pages[page + 1];
      return { body: { results: [{ id: page }], next: next ? server.origin + next : null } };
    });
    const ids: number[] = [];
    let { data } = await getBoards();
    for (;;) {
      ids.push(...data.results.map(({ id }) => id));
      if (!data.next) break;
      data = (await getCursor<CursorPage<FeedData>>(data.next)).data;
    }
    expect(ids).toEqual([0, 1, 2]);
  });

  it('uses https for next pages unless the service itself is reached by http', async () => {
    const env = globalThis.__QUAREL_ENV__;
    vi.stubGlobal('__QUAREL_ENV__', { ...env, API_PATH_ORIGIN: 'https://api.quarel.example' });
    vi.resetModules();
    const secure = await import('./paging');
    const next = `${server.origin}/v3/boards?link=http://a.example`;
    const error = await rejection(secure.getCursor(next));
    expect(error).toMatchObject({ config: { url: next.replace('http', 'https') } });
  });
});

describe('failures', () => {
  it.each(['', '{"results":[{"id":1}', ' <html>Welcome to the hotel</html>', 'Try later'])(
    'the successful response %j counts as a failure',
    async (body) => {
      server.answer(() => ({ text: body }));
      expect(await rejection(getBoards())).toMatchObject({ message: 'The answer broke off' });
    },
  );

  it.each([
    [403, 10302, true],
    [403, 25309, true],
    [403, 55501, true],
    [403, 55502, true],
    [403, '55501', false],
    [403, 20101, false],
    [403, undefined, false],
    [401, 55501, false],
    [404, 55501, false],
  ])('status %i with the code %j means a blocked account: %j', async (status, code, isBlocked) => {
    server.answer(() => ({ status, body: { code } }));
    const error = await rejection(getBoards());
    const onBlock = vi.fn();
    handleErrorRequest(error, 'getBoardsAsync Error', onBlock);
    expect(errorStatus(error)).toBe(status);
    expect(onBlock.mock.calls).toEqual(isBlocked ? [[code]] : []);
  });

  it('a cancelled request is aborted at once and is reported as cancelled', async () => {
    server.answer(() => ({ status: 403, body: { code: 55501 }, delay: 10_000 }));
    let cancel = () => {};
    const cancelToken = new RequestCancelToken((stop) => {
      cancel = stop;
    });
    const count = server.requests.length;
    const request = rejection(getBoards({ cancelToken }));
    await vi.waitFor(() => expect(server.requests).toHaveLength(count + 1));
    cancel();
    const error = await request;
    expect(isCanceled(error)).toBe(true);
    expect([errorStatus(error), errorCode(error)]).toEqual([undefined, undefined]);
    await vi.waitFor(() => expect(server.last().isAborted).toBe(true));
  });

  it('neither the log nor a crash report contains the token, the body or the query', async () => {
    const env = globalThis.__QUAREL_ENV__;
    vi.stubGlobal('__QUAREL_ENV__', { ...env, RUN_ENV: 'prd' });
    vi.resetModules();
    const errors = await import('./errors');
    const { recorded } = await import('@/platform/services/recorder');
    const lines = [vi.spyOn(console, 'log'), vi.spyOn(console, 'error')];

    setAccessToken('secret-token');
    server.answer(() => ({ status: 400, body: { code: 7, access: 'secret-answer' } }));
    const body = { mobile: 1012345678, auth_key: 'secret-code' };
    const params = { la: 'secret-place' };
    const error = await rejection(postUsersSmsLogin(body, { params }));
    errors.handleErrorRequest(error, 'postUsersSmsLogin Error');

    const [report] = recorded('crashReporter').map(({ args }) => args[0] as Error);
    expect(report?.message).toContain('400 | 7 |');
    expect(report?.message).toContain('/accounts/users/sms-login');
    const { inspect } = await import('node:util');
    const told = inspect([report, lines.map(({ mock }) => mock.calls)], { depth: 20 });
    expect(told).toContain('postUsersSmsLogin Error');
    expect(told).not.toMatch(/secret|1012345678/);
  });
});

it('null values of the service become undefined, and still overwrite older values', async () => {
  const body = {
    id: 7,
    location: null,
    crew: { id: 3, area: null },
    medias: [null, { video: null }],
  };
  server.answer(() => ({ body }));
  const { data } = await getBoardsBoardid(7);
  expect({ location: '망원동', ...data }).toStrictEqual({
    id: 7,
    location: undefined,
    crew: { id: 3, area: undefined },
    medias: [{ video: undefined }],
  });
});
