import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { errorStatus } from '@/api/errors';
import type { RootStore } from '@/stores/root';
import { type Service, startService } from '../../../../service/testing';
import { say } from '../../../../service/world/talk';
import type { Room } from '../../../../service/world/types';
import { signedInStore } from '../../../../test/signedInStore';
import { openReader, RoomReader, startReading } from './RoomReader';

const ROOM = 1;
const MESSAGES = 'GET /chats/chatrooms/:roomId/messages';
const CHECK = `${MESSAGES}/:messageId`;

let service: Service;
let store: RootStore['MessageStore'];
let reader: RoomReader;
const failed = vi.fn();

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  failed.mockReset();
  store = signedInStore(service).MessageStore;
  store.setWebSocketReadyState(1);
  reader = new RoomReader(store, ROOM, failed);
});

const room = () => service.world.rooms.find(({ id }) => id === ROOM) as Room;
const said = () =>
  room()
    .messages.map(({ id }) => id)
    .reverse();
const shown = () => reader.messages.map(({ id }) => id);
const hear = (message: string) => {
  const writerId = [...room().members].find((id) => id !== 1);
  return say(service.world, room(), { type: 'chat_message', message, writerId });
};

it('reads back from the newest message to the first', async () => {
  await reader.readNewest();
  expect(shown()).toEqual(said().slice(0, 30));
  while (reader.past) await reader.readPast();
  expect(shown()).toEqual(said());
});

it('keeps its place through a gap', async () => {
  await reader.readNewest();
  await reader.readPast();
  const loaded = shown().length;
  store.setWebSocketReadyState(3);
  hear('끊긴 사이에');
  store.setWebSocketReadyState(1);
  await reader.catchUp();
  expect(shown()).toEqual(said().slice(0, loaded + 1));
  while (reader.past) await reader.readPast();
  expect(shown()).toEqual(said());
});

it('leaves nothing out between what was read before the entry and what is heard after it', async () => {
  await reader.readNewest();
  store.markMessageGap(ROOM);
  for (let each = 0; each < 40; each += 1) hear(`들어가기 전 ${each}`);
  store.setMessageDetailChat(ROOM, { ...reader.messages[0], ...hear('들어왔어요') });
  await reader.catchUp();
  while (reader.past) await reader.readPast();
  expect(shown()).toEqual(said());
});

it('catches up after a jump that came between and leads nowhere', async () => {
  await reader.readNewest();
  store.setWebSocketReadyState(3);
  hear('끊긴 사이에');
  const jump = reader.jumpTo(999_999);
  store.setWebSocketReadyState(1);
  await reader.catchUp();
  await jump;
  expect(shown()[0]).toBe(said()[0]);
});

it('jumps to an old message, and reads on from there to the present', async () => {
  await reader.readNewest();
  const old = said().at(-5) ?? -1;
  expect(await reader.jumpTo(old)).toBe(true);
  expect(shown()).toContain(old);
  expect(shown()).toHaveLength(14);
  await reader.catchUp();
  expect(shown()).toHaveLength(14);
  hear('그동안');
  while (reader.recent) await reader.readRecent();
  expect(shown()).toEqual(said());

  // Whoever wanted to go back to the newest without a connection is there once it has come back.
  await reader.jumpTo(old);
  service.next(MESSAGES, { status: 500 });
  await reader.readNewest();
  await reader.catchUp();
  expect(shown()[0]).toBe(said()[0]);
});

it('lets a jump and the newest page take the place of what is under way', async () => {
  service.next(MESSAGES, { delay: 80 });
  const first = reader.readNewest();
  const old = said().at(-2) ?? -1;
  expect(await reader.jumpTo(old)).toBe(true);
  expect(await first).toBe(false);
  expect(shown()).toContain(old);

  service.next(MESSAGES, { delay: 80 });
  const recent = reader.readRecent();
  await reader.readNewest();
  await recent;
  expect(shown()).toEqual(said().slice(0, 30));
  expect([reader.load, reader.recent]).toEqual([undefined, '']);
});

it('shows the newest messages when the one to jump to has gone', async () => {
  await reader.jumpTo(999_999);
  expect(failed.mock.calls.map(([{ error, of }]) => [errorStatus(error), of])).toEqual([
    [404, 'message'],
  ]);
  expect(shown()).toEqual(said().slice(0, 30));
  expect(service.requests(CHECK)).toHaveLength(1);
});

it('tells a failure, can be asked again, and does not wait for another room', async () => {
  service.next(MESSAGES, { status: 500 });
  await reader.readNewest();
  expect([reader.failed, reader.hasAnswer]).toEqual(['newest', true]);
  expect(failed).toHaveBeenCalledOnce();

  service.next(MESSAGES, { hold: true });
  const again = reader.readNewest();
  const other = new RoomReader(store, 2, failed);
  await vi.waitFor(() => expect(service.requests(MESSAGES)).toHaveLength(2), 10_000);
  await other.readNewest();
  expect(other.messages).not.toEqual([]);
  await service.release();
  await again;
  expect(shown()).toEqual(said().slice(0, 30));
  reader.end();
  expect(Object.keys(store.messageDetailChatList)).toEqual(['2']);
});

it('is shared by two pages of one room, and keeps the messages for the one that stays', async () => {
  const closeBelow = startReading(reader);
  await reader.readNewest();
  await reader.jumpTo(said().at(-1) ?? -1);
  expect(openReader(String(ROOM))).toBe(reader);
  const closeAbove = startReading(reader);
  await vi.waitFor(() => expect(shown()[0]).toBe(said()[0]));
  closeAbove();
  expect(shown()).not.toEqual([]);
  closeBelow();
  expect([shown(), openReader(ROOM)]).toEqual([[], undefined]);
});
