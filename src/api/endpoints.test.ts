import { afterAll, beforeAll, expect, it } from 'vitest';
import { recordingServer } from '../../test/recordingServer';
import * as accounts from './accounts';
import * as boards from './boards';
import * as chats from './chats';
import { setAccessToken } from './client';
import * as configuration from './configuration';
import * as crews from './crews';
import * as home from './home';
import * as medias from './medias';
import * as payments from './payments';
import * as products from './products';
import * as search from './search';

type Endpoint = (...args: unknown[]) => Promise<unknown>;

const endpoints = Object.entries({
  ...accounts,
  ...boards,
  ...chats,
  ...configuration,
  ...crews,
  ...home,
  ...medias,
  ...payments,
  ...products,
  ...search,
}) as [string, Endpoint][];

let server: Awaited<ReturnType<typeof recordingServer>>;
beforeAll(async () => {
  server = await recordingServer();
  // The same server under another name, to see which requests go to the chat's origin.
  const { port } = new URL(server.origin);
  Object.assign(globalThis.__QUAREL_ENV__ ?? {}, {
    API_PATH_ORIGIN_CHAT: `http://localhost:${port}`,
  });
  setAccessToken('token');
});
afterAll(() => server.close());

/** The request of an endpoint that gets just as many ids as its path has: "-1" stands for missing ones. */
async function requestOf(endpoint: Endpoint): Promise<string> {
  for (const ids of [[], [1], [1, 2], [1, 2, 3]]) {
    await endpoint(...ids);
    const { method, url, headers } = server.last();
    if (url.includes('-1')) continue;
    const notes = [
      headers.host?.startsWith('localhost') && 'chat origin',
      !headers.authorization && 'no token',
    ].filter(Boolean);
    return [method, url, ...notes].join(' ');
  }
  throw new Error('wants more than three ids');
}

// The service knows these addresses. A changed line is a changed contract, not a refactoring.
it('every endpoint function keeps its name, method, path and client', async () => {
  const table: string[] = [];
  for (const [name, endpoint] of endpoints) table.push(`${name}: ${await requestOf(endpoint)}`);
  await expect(`${table.sort().join('\n')}\n`).toMatchFileSnapshot('endpoints.txt');
});
