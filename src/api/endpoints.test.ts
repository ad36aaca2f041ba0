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
  // The same server under another host name, to tell requests to the chat's origin from others.
  const { port } = new URL(server.origin);
  Object.assign(globalThis.__QUAREL_ENV__ ?? {}, {
    API_PATH_ORIGIN_CHAT: `http://localhost:${port}`,
  });
  setAccessToken('token');
});
afterAll(() => server.close());

/** Calls the endpoint function with as many ids as its path has: missing ones are sent as "-1". */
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

// These addresses are agreed on with the service: a changed line is a breaking change.
it('every endpoint function keeps its name, method, path and client', async () => {
  const table: string[] = [];
  for (const [name, endpoint] of endpoints) table.push(`${name}: ${await requestOf(endpoint)}`);
  await expect(`${table.sort().join('\n')}\n`).toMatchFileSnapshot('endpoints.txt');
});
