/*
 * Runs a connection on a hand-moved clock and fake sockets, so that delays are exact and no
 * network is involved. Before each test, a new connection has already opened its first socket with
 * token 'a'. A test then acts as the service through `sockets.last()`, moves the clock, and
 * compares the tokens of the created sockets, the reported states and the calls of the mocks.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { webSocket } from '@/api/socket';
import { createConnection } from './connection';
import { createTestClock, createTestSockets } from './testing';

let clock: ReturnType<typeof createTestClock>;
let sockets: ReturnType<typeof createTestSockets>;
let states: number[];
let connection: ReturnType<typeof createConnection>;
const renewToken = vi.fn<(isForced: boolean) => Promise<string | undefined>>();
const ping = vi.fn();
const onFrame = vi.fn();

beforeEach(() => {
  vi.resetAllMocks();
  // Has to follow the reset, which drops it. The connection calls `catch` on the result, so it
  // needs a promise; undefined keeps the old token.
  renewToken.mockResolvedValue(undefined);
  clock = createTestClock();
  sockets = createTestSockets();
  states = [];
  connection = createConnection({
    clock,
    createSocket: sockets.create,
    address: (token) => `ws://chat?${token}`,
    onState: (state) => states.push(state),
    onFrame,
    ping,
    renewToken,
  });
  connection.open('a');
});
const opened = () => sockets.sockets.map(({ address }) => address.slice('ws://chat?'.length));

it('sends a ping when the socket opens and then every 30 seconds, until the end', async () => {
  sockets.last().accept();
  await clock.move(65_000);
  // At 0, 30,000 and 60,000 ms.
  expect(ping).toHaveBeenCalledTimes(3);
  expect(opened()).toEqual(['a']);
  expect(webSocket()).toBe(sockets.last());
  connection.end();
  await clock.move(65_000);
  expect(ping).toHaveBeenCalledTimes(3);
  expect(states.at(-1)).toBe(-1);
  expect(webSocket()).toBeUndefined();
});

it('replaces a socket that does not open in time, but not an open one without an acknowledgement', async () => {
  await clock.move(10_000);
  expect(opened()).toEqual(['a', 'a']);
  expect(sockets.sockets[0]?.close).toHaveBeenCalled();
  // Opens it without the subscription frame that `accept` would send, so the opening timeout still
  // runs, but finds an open socket.
  sockets.last().readyState = 1;
  sockets.last().onopen?.();
  await clock.move(20_000);
  expect(opened()).toHaveLength(2);
});

it('closes a socket that opens after the end, since Android can not close it earlier', () => {
  connection.end();
  const { close } = sockets.last();
  // `end` has already called `close` once; only the call on opening should count.
  close.mockClear();
  sockets.last().accept();
  expect(close).toHaveBeenCalledOnce();
  expect(ping).not.toHaveBeenCalled();
  expect(webSocket()).toBeUndefined();
});

it('reconnects one second after a lost connection', async () => {
  sockets.last().accept();
  sockets.last().end(1006);
  expect(states.slice(-2)).toEqual([3, -1]);
  await clock.move(999);
  expect(opened()).toEqual(['a']);
  await clock.move(1);
  expect(opened()).toEqual(['a', 'a']);
  expect(renewToken).not.toHaveBeenCalled();
});

it.each([
  ['closes', () => sockets.last().end(3000), [[false], [true], [false]]],
  ['is refused', () => sockets.last().accept(403), [[true]]],
])('renews the token when the socket repeatedly %s', async (_, refuse, asked) => {
  // Only a forced renewal yields a token. Closing with 3000 asks each time, and the second
  // rejection in a row forces it, hence a, a, b, b. A refused subscription asks only on that
  // second one.
  renewToken.mockImplementation(async (isForced) => (isForced ? 'b' : undefined));
  for (let time = 0; time < 3; time += 1) {
    refuse();
    await clock.move(1_000);
  }
  expect(opened()).toEqual(['a', 'a', 'b', 'b']);
  expect(renewToken.mock.calls).toEqual(asked);
});

it('uses a new token at once, and keeps that socket when an older renewal ends', async () => {
  sockets.last().accept();
  let answer = (_: string) => {};
  renewToken.mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  sockets.last().end(3000);
  connection.open('b');
  answer('b');
  await clock.move(5_000);
  expect(opened()).toEqual(['a', 'b']);
  await clock.move(5_000);
  // The socket for 'b' never opened, so its timeout replaces it after 10 seconds.
  expect(opened()).toEqual(['a', 'b', 'b']);

  sockets.last().end(3000);
  connection.end();
  await clock.move(60_000);
  expect(opened()).toHaveLength(3);
});

it('parses frames with raw line breaks, and ignores invalid ones', () => {
  const frames = [
    '{"type":"x",\n "a":"1"}\n',
    '{"type":"x","a":"1\n2"}',
    'no JSON',
    '7',
    'null',
    '',
  ];
  for (const frame of frames) sockets.last().receive(frame);
  expect(onFrame.mock.calls).toEqual([[{ type: 'x', a: '1' }], [{ type: 'x', a: '1\n2' }]]);
});
