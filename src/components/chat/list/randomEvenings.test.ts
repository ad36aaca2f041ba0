import { when } from 'mobx';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { SendingChat } from '@/stores/message/messages';
import type { Fault } from '../../../../service/core/control';
import { type Service, startService } from '../../../../service/testing';
import { createRandom } from '../../../../service/world/random';
import { byId, remove } from '../../../../service/world/records';
import { addMessage } from '../../../../service/world/rooms';
import { signedInStore } from '../../../../test/signedInStore';
import { RoomReader } from './RoomReader';

// Random evenings in a chat, with lost, late and refused responses and interruptions. Whatever
// happens, the chat shows all messages in order, and each one that the user writes is sent once and
// stays in sight. `SEED=1000 RUNS=500` chooses other evenings.

const [ME, ROOM] = [1, 1];
const MESSAGES = 'GET /chats/chatrooms/:roomId/messages';
const SEND = 'POST /api/v1/chatrooms/:roomId/messages';
const pageFaults: Fault[] = [{ delay: 20 }, { status: 500 }];
const sendFaults: Fault[] = [
  ...[{ delay: 30 }, { drop: true }, { delay: 20, drop: true }],
  ...[{ status: 504, isDone: true }, { status: 500 }, { status: 403 }],
];

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());

async function spendEvening(seed: number): Promise<void> {
  service.reset();
  const random = createRandom(seed);
  const store = signedInStore(service, ME).MessageStore;
  store.setWebSocketReadyState(1);
  const reader = new RoomReader(store, ROOM, () => undefined);
  const room = byId(service.world.rooms, ROOM);
  const writerId = [...room.members].find((id) => id !== ME);
  const isLive = () => store.webSocketReadyState === 1;
  const pending = (): readonly SendingChat[] => store.messageDetailSendingChatList[ROOM] ?? [];
  const failed = () => pending().filter(({ state }) => state === 'failed');
  const allIds = () => room.messages.map(({ id }) => id).reverse();
  const shown = () => reader.messages.map(({ id }) => id);
  const written: string[] = [];
  const isQuiet = () => when(() => !reader.load && !store.isSending);

  let heard = room.messages.length;
  /** The socket passes on what was said since. */
  const hear = () => {
    const said = room.messages.slice(heard);
    heard = room.messages.length;
    for (const { writerId: id = -1, ...message } of isLive() ? said : []) {
      store.setMessageDetailChat(ROOM, { ...message, user: { id, nickname: '' }, unread_count: 0 });
    }
  };
  const receive = () => {
    for (let count = random.whole(1, 50); count > 0; count -= 1) {
      addMessage(service.world, room, { type: 'chat_message', message: '?', writerId });
    }
    hear();
  };
  const reconnect = () => {
    if (isLive()) return;
    hear();
    store.setWebSocketReadyState(1);
    return reader.catchUp(random.chance(0.5));
  };
  const write = async () => {
    const message = `${written.length}`;
    written.push(message);
    if (random.chance(0.7)) service.next(SEND, random.one(sendFaults));
    if (random.chance(0.5)) service.next(MESSAGES, random.one(pageFaults));
    store.addSendingChat({
      ...{ isSendingChat: true, state: 'waiting', id: store.newSendingChatId(), message },
      ...{ type: 'chat_message', room_id: ROOM, room_type: 'store', created_at: '' },
      user: { id: ME, nickname: '' },
    });
    reader.returnToNewest();
    await isQuiet();
    expect([...pending(), ...reader.messages].map((each) => each.message)).toContain(message);
  };
  const deleteOne = () => {
    if (!isLive()) return;
    hear();
    const message = random.one(room.messages.filter((each) => each.writerId !== ME));
    remove(room.messages, message);
    heard = room.messages.length;
    store.removeMessageDetailChat(ROOM, message.id);
  };
  const jump = () => reader.jumpTo(random.one(allIds()));
  const steps = [
    ...[receive, receive, hear, reconnect, reconnect, write, write, write, deleteOne, jump, jump],
    () => store.setWebSocketReadyState(3),
    () => service.next(MESSAGES, random.one(pageFaults)),
    () => store.resendChat(ROOM, failed()[0]?.id ?? ''),
    () => reader.letGo(random.one(shown()) ?? -1, random.chance(0.5)),
    ...[reader.returnToNewest, reader.readPast, reader.readPast, reader.readRecent],
  ];

  await reader.readNewest();
  for (let count = random.whole(10, 30); count > 0; count -= 1) {
    const step = random.one(steps);
    const end = step();
    if (step === write || random.chance(0.6)) await end;
  }
  await isQuiet();
  await reconnect();
  while (failed()[0]) {
    await store.resendChat(ROOM, failed()[0]?.id ?? '');
    await isQuiet();
  }
  hear();
  while (reader.load || reader.failed || reader.cursors.recent || reader.cursors.past) {
    await isQuiet();
    if (reader.failed) await reader.retry();
    else if (reader.cursors.recent) await reader.readRecent();
    else await reader.readPast();
  }
  expect(pending()).toEqual([]);
  expect(shown()).toEqual(allIds());
  const sent = room.messages.map(({ message = '' }) => message);
  expect(sent.filter((text) => written.includes(text)).sort()).toEqual(written.sort());
}

it('a chat shows and sends each message once, whatever happens', async () => {
  const first = Number(process.env.SEED ?? 1);
  for (let seed = first; seed < first + Number(process.env.RUNS ?? 10); seed += 1) {
    await spendEvening(seed).catch((error) => {
      throw new Error(`SEED=${seed} RUNS=1`, { cause: error });
    });
  }
}, 3_600_000);
