import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { errorStatus } from '@/api/errors';
import type { RootStore } from '@/stores/root';
import { type Service, startService } from '../../../../service/testing';
import { addMessage } from '../../../../service/world/rooms';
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
const allIds = () =>
  room()
    .messages.map(({ id }) => id)
    .reverse();
const shown = () => reader.messages.map(({ id }) => id);
const receive = (message: string) => {
  const writerId = [...room().members].find((id) => id !== 1);
  return addMessage(service.world, room(), { type: 'chat_message', message, writerId });
};

it('loads all pages from the newest message to the first', async () => {
  await reader.readNewest();
  expect(shown()).toEqual(allIds().slice(0, 30));
  while (reader.cursors.past) await reader.readPast();
  expect(shown()).toEqual(allIds());
});

it('keeps the loaded messages after a disconnection', async () => {
  await reader.readNewest();
  await reader.readPast();
  const loaded = shown().length;
  store.setWebSocketReadyState(3);
  receive('끊긴 사이에');
  store.setWebSocketReadyState(1);
  await reader.catchUp();
  expect(shown()).toEqual(allIds().slice(0, loaded + 1));
  while (reader.cursors.past) await reader.readPast();
  expect(shown()).toEqual(allIds());
});

it.each([
  ['while they load', () => Promise.all([reader.readPast(), reader.catchUp()])],
  ['and they were asked for meanwhile', () => Promise.all([reader.catchUp(), reader.readPast()])],
  [
    'after they failed to load',
    async () => {
      service.next(MESSAGES, { status: 500 });
      await reader.readPast();
      await reader.catchUp();
    },
  ],
])('older messages still load if the socket reconnects %s', async (_, act) => {
  await reader.readNewest();
  await act();
  expect(shown()).toEqual(allIds().slice(0, 60));
});

it('stays with older messages after a disconnection, and loads the missed ones from there on', async () => {
  await reader.readNewest();
  await reader.readPast();
  const read = shown();
  store.setWebSocketReadyState(3);
  for (let each = 0; each < 70; each += 1) receive(`끊긴 사이에 ${each}`);
  store.setWebSocketReadyState(1);
  // This one arrives before the chat has noticed that the socket is open.
  const live = (message: string) =>
    store.setMessageDetailChat(ROOM, { ...reader.messages[0], ...receive(message) });
  live('다시 연결');
  await reader.catchUp(true);
  expect(shown()).toEqual(read);
  live('읽는 동안');
  service.next(MESSAGES, { status: 500 });
  await reader.readRecent();
  await reader.retry();
  expect(shown().slice(29)).toEqual(read);
  while (reader.cursors.recent) await reader.readRecent();
  live('끝까지 읽은 뒤');
  expect(shown()).toEqual(allIds().slice(0, read.length + 73));
  while (reader.cursors.past) await reader.readPast();
  expect(shown()).toEqual(allIds());
});

it.each([
  ['at the newest messages', false],
  ['at older ones', true],
])('a busy chat lets go of messages far away from a user who is %s', async (_, isFar) => {
  await reader.readNewest();
  const oldest = shown().at(-1) ?? -1;
  const texts = Array.from({ length: 700 }, (_, count) => `${count}`);
  for (const text of texts) {
    store.setMessageDetailChat(ROOM, { ...reader.messages[0], ...receive(text) });
    reader.letGo(isFar ? oldest : (shown()[5] ?? -1), isFar);
  }
  expect(shown().length).toBeLessThan(700);
  expect(shown().includes(oldest)).toBe(isFar);
  expect(shown()[0] === allIds()[0]).toBe(!isFar);
  for (let page = 0; page < 100 && reader.cursors.recent; page += 1) await reader.readRecent();
  for (let page = 0; page < 100 && reader.cursors.past; page += 1) await reader.readPast();
  expect(shown()).toEqual(allIds());
});

it('keeps a message in sight that is sent while older ones are shown, also if the newest fail to load', async () => {
  await reader.readNewest();
  store.setWebSocketReadyState(3);
  store.setWebSocketReadyState(1);
  await reader.catchUp(true);
  const message = '지금 출발해요';
  const inSight = () =>
    [...(store.messageDetailSendingChatList[ROOM] ?? []), ...reader.messages].filter(
      (each) => each.message === message,
    );
  store.addSendingChat({
    ...{ isSendingChat: true, state: 'waiting', id: store.newSendingChatId(), message },
    ...{ type: 'chat_message', room_id: ROOM, room_type: 'store', created_at: '' },
    user: { id: 1, nickname: '' },
  });
  await vi.waitFor(() => expect(inSight()).toMatchObject([{ state: 'accepted' }]), 10_000);
  service.next(MESSAGES, { status: 503 });
  await reader.readNewest();
  expect(inSight()).toMatchObject([{ state: 'accepted' }]);
  await reader.retry();
  expect(inSight()).toMatchObject([{ id: allIds()[0] }]);
});

it('removes messages that were deleted during an interruption, wherever the user is reading', async () => {
  await reader.readNewest();
  while (reader.cursors.past) await reader.readPast();
  const read = shown();
  store.setWebSocketReadyState(3);
  const deleted = [read[0], read[10], read[45], read.at(-1)];
  room().messages = room().messages.filter(({ id }) => !deleted.includes(id));
  store.setWebSocketReadyState(1);
  await reader.catchUp(true);
  expect(shown()).toEqual(read.filter((id) => !deleted.includes(id)));
});

it('checks only messages near the one that is being read, since a chat can have thousands', async () => {
  for (let each = 0; each < 900; each += 1) receive(`${each}`);
  await reader.readNewest();
  while (reader.cursors.past) await reader.readPast();
  const read = shown();
  store.setWebSocketReadyState(3);
  const [middle, near] = [read.at(-100), read.at(-90)];
  room().messages = room().messages.filter(({ id }) => id !== near);
  store.setWebSocketReadyState(1);
  const before = service.requests(MESSAGES).length;
  await reader.catchUp(true, middle);
  expect(shown()).toEqual(read.filter((id) => id !== near));
  expect(service.requests(MESSAGES).length - before).toBeLessThan(20);
});

it('loads the messages between the first page and the entry into the room', async () => {
  await reader.readNewest();
  store.markMessageGap(ROOM);
  for (let each = 0; each < 40; each += 1) receive(`들어가기 전 ${each}`);
  store.setMessageDetailChat(ROOM, { ...reader.messages[0], ...receive('들어왔어요') });
  await reader.catchUp();
  while (reader.cursors.past) await reader.readPast();
  expect(shown()).toEqual(allIds());
});

it('catches up after a jump to a missing message has interrupted it', async () => {
  await reader.readNewest();
  store.setWebSocketReadyState(3);
  receive('끊긴 사이에');
  const jump = reader.jumpTo(999_999);
  store.setWebSocketReadyState(1);
  await reader.catchUp();
  await jump;
  expect(shown()[0]).toBe(allIds()[0]);
});

it('jumps to an old message, and loads the newer pages from there', async () => {
  await reader.readNewest();
  const old = allIds().at(-5) ?? -1;
  expect(await reader.jumpTo(old)).toBe(true);
  expect(shown()).toContain(old);
  expect(shown()).toHaveLength(14);
  await reader.catchUp();
  expect(shown()).toHaveLength(14);
  receive('그동안');
  while (reader.cursors.recent) await reader.readRecent();
  expect(shown()).toEqual(allIds());

  // A failed return to the newest messages is completed after reconnecting.
  await reader.jumpTo(old);
  service.next(MESSAGES, { status: 500 });
  await reader.readNewest();
  await reader.catchUp();
  expect(shown()[0]).toBe(allIds()[0]);
});

it('cancels the running load for a jump or the newest page', async () => {
  service.next(MESSAGES, { delay: 80 });
  const first = reader.readNewest();
  const old = allIds().at(-2) ?? -1;
  expect(await reader.jumpTo(old)).toBe(true);
  expect(await first).toBe(false);
  expect(shown()).toContain(old);

  service.next(MESSAGES, { delay: 80 });
  const recent = reader.readRecent();
  await reader.readNewest();
  await recent;
  expect(shown()).toEqual(allIds().slice(0, 30));
  expect([reader.load, reader.cursors.recent]).toEqual([undefined, '']);
});

it('shows the newest messages when the target of a jump no longer exists', async () => {
  await reader.jumpTo(999_999);
  expect(failed.mock.calls.map(([{ error, of }]) => [errorStatus(error), of])).toEqual([
    [404, 'message'],
  ]);
  expect(shown()).toEqual(allIds().slice(0, 30));
  expect(service.requests(CHECK)).toHaveLength(1);
});

it('reports a failure, can be retried, and does not wait for another room', async () => {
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
  expect(shown()).toEqual(allIds().slice(0, 30));
  reader.end();
  expect(Object.keys(store.messageDetailChatList)).toEqual(['2']);
});

it('is shared by two pages of one room, and keeps the messages until both have closed', async () => {
  const closeBelow = startReading(reader);
  await reader.readNewest();
  await reader.jumpTo(allIds().at(-1) ?? -1);
  expect(openReader(String(ROOM))).toBe(reader);
  const closeAbove = startReading(reader);
  await vi.waitFor(() => expect(shown()[0]).toBe(allIds()[0]));
  closeAbove();
  expect(shown()).not.toEqual([]);
  closeBelow();
  expect([shown(), openReader(ROOM)]).toEqual([[], undefined]);
});

it.each([
  ['', () => reader.retry()],
  [' and a reconnection', () => reader.catchUp(true)],
])(
  'reaches the first message after a failed start that many live messages followed%s',
  async (_, goOn) => {
    service.next(MESSAGES, { status: 500 });
    await reader.readNewest();
    for (let each = 0; each < 40; each += 1) {
      store.setMessageDetailChat(ROOM, { ...receive(`${each}`), unread_count: 0 });
    }
    await goOn();
    while (reader.cursors.past) await reader.readPast();
    expect(shown()).toEqual(allIds());
  },
);

it('shows a message that arrives during a jump in a room that has not loaded yet', async () => {
  const newest = reader.readNewest();
  const near = allIds()[2] ?? -1;
  service.next(MESSAGES, { delay: 100, times: 2 });
  const jump = reader.jumpTo(near);
  await newest;
  await vi.waitFor(() => expect(service.requests(MESSAGES).length).toBeGreaterThan(1), 10_000);
  store.setMessageDetailChat(ROOM, { ...receive('지금'), unread_count: 0 });
  await jump;
  await vi.waitFor(() => expect(shown()[0]).toBe(allIds()[0]));
});
