import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { getChatsChatrooms, getChatsChatroomsRoomidMessages } from '@/api/chats';
import { setWebSocket, webSocket } from '@/api/socket';
import type { ChatMessage, ServerFrame } from '@/api/types';
import { readSaved } from '@/foundation/saved';
import { STORAGE_KEY_MESSAGE_ROOM_LIST } from '@/foundation/storageKeys';
import * as tracking from '@/foundation/tracking/tracking';
import { type Service, startService } from '../../service/testing';
import { leaveRoom, openRoom, say } from '../../service/world/talk';
import type { Room } from '../../service/world/types';
import { signedInStore } from '../../test/signedInStore';
import type { SendingChat } from './message/messages';
import type { RootStore } from './root';

const ME = 1;
/** A trade in which much was said. */
const ROOM = 1;
const ROOMS = 'GET /v3/chats/chatrooms';
const MESSAGES = 'GET /chats/chatrooms/:roomId/messages';
const SEND = 'POST /api/v1/chatrooms/:roomId/messages';

let service: Service;
let root: RootStore;
let store: RootStore['MessageStore'];

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(async () => {
  service.reset();
  root = signedInStore(service, ME);
  store = root.MessageStore;
  await connect();
});
afterEach(() => {
  webSocket?.close();
  setWebSocket(undefined);
});

/** Hands what the socket brings to the store. */
async function connect() {
  const path = `/ws/users/${ME}?token=${root.AuthStore.jwt}`;
  const socket = (await service.app.injectWS(path)) as unknown as WebSocket;
  setWebSocket(socket);
  socket.addEventListener('message', ({ data }) => {
    const frame: ServerFrame = JSON.parse(data);
    if (frame.type === 'room_update') store.updateMessageRoomList(frame.rooms ?? []);
    else if (frame.type === 'room_remove') store.removeMessageRoomList(frame.chatroom_ids ?? []);
    else if (frame.type === 'chat_message_delete')
      store.removeMessageDetailChat(frame.room_id, frame.message_id);
    else if ('created_at' in frame) store.setMessageDetailChat(frame.room_id ?? -1, frame);
  });
}

const ids = (list: readonly { id: number | string }[] = []) => list.map(({ id }) => id);
const shown = (roomId = ROOM) => ids(store.messageDetailChatList[roomId]);
const there = (roomId = ROOM) => service.world.rooms.find(({ id }) => id === roomId) as Room;
/** Everything that was said, the newest first. */
const said = (roomId = ROOM) => ids(there(roomId).messages).reverse();
const partner = () => [...there().members].find((id) => id !== ME) ?? -1;
/** The last chat of the list tells that the socket has brought it. */
const heard = (id: number) =>
  vi.waitFor(() =>
    expect(store.messageRoomList.some(({ last_chat }) => last_chat?.id === id)).toBe(true),
  );
async function hear(message: string, writerId = partner()): Promise<number> {
  const { id } = say(service.world, there(), { type: 'chat_message', message, writerId });
  await heard(id);
  return id;
}
const arrived = (pattern: string, count = 1) =>
  vi.waitFor(() => expect(service.requests(pattern)).toHaveLength(count));

describe('the list of rooms', () => {
  it('follows what happens while its pages are read', async () => {
    const params = { page_size: 4 };
    const first = await store.getChatsChatroomsAsync(params);
    const [top, gone] = store.messageRoomList;
    const all = await getChatsChatrooms({ params: { page_size: 100 } });
    const onNextPage = all.data.results[6]?.id;
    store.setMessageRoomList([...store.messageRoomList, { ...top, id: 9_999, users: [] }]);

    // Somebody writes for the first time, and a talk is over.
    const room = openRoom(service.world, { productId: there().productId }, [ME, 7]);
    const words = { type: 'chat_message', message: '안녕하세요', writerId: 7 } as const;
    await heard(say(service.world, room, words).id);
    leaveRoom(service.world, there(gone?.id), ME);
    await vi.waitFor(() => expect(ids(store.messageRoomList)).not.toContain(gone?.id));

    // Another one ends after its page was read, and before that page arrives.
    service.next(ROOMS, { delay: 100 });
    let page = store.getChatsChatroomsAsync(params, first?.data.next ?? '');
    await arrived(ROOMS, 3);
    leaveRoom(service.world, there(onNextPage), ME);

    for (let cursor = (await page)?.data.next; cursor; cursor = (await page)?.data.next) {
      page = store.getChatsChatroomsAsync(params, cursor);
    }
    expect(service.requests(ROOMS).length).toBeGreaterThan(3);
    const mine = service.world.rooms.filter(({ members }) => members.has(ME));
    expect(new Set(ids(store.messageRoomList))).toEqual(new Set(ids(mine)));
    expect(ids(store.messageRoomList)).toHaveLength(mine.length);
    expect(await readSaved(STORAGE_KEY_MESSAGE_ROOM_LIST)).toEqual(store.messageRoomList);
  });

  it('shows what was just said, though a page from before arrives later', async () => {
    service.next(ROOMS, { delay: 100 });
    const page = store.getChatsChatroomsAsync({ page_size: 100 });
    await arrived(ROOMS);
    const id = await hear('방금요');
    await page;
    expect(store.messageRoomList.find((room) => room.id === ROOM)?.last_chat?.id).toBe(id);
  });

  it('is read once when it starts anew while the access token is being renewed', async () => {
    service.setAccessLife(30 * 60_000);
    root.AuthStore.setJwt(service.signIn(ME).access);
    service.next('POST */refresh', { delay: 300 });
    const old = store.getChatsChatroomsAsync({ page_size: 2 });
    await arrived('POST */refresh');
    store.getChatsChatroomsAsyncCancel();
    const anew = store.getChatsChatroomsAsync({ page_size: 3 });
    await expect(old).rejects.toThrow('canceled');
    await anew;
    expect(service.requests(ROOMS).map(({ query }) => query.page_size)).toEqual(['3']);
    expect(store.messageRoomList).toHaveLength(3);
  });

  it('takes whole rooms from the socket, and fields from a page', async () => {
    const last_chat: ChatMessage = { id: 1, type: 'chat_message', created_at: '' };
    const room = { id: 5, users: [], last_chat, unread_message_count: 2 };
    store.setMessageRoomList([
      room,
      { ...room, users: [{ id: 2, nickname: '' }] },
      { id: 6, users: [] },
    ]);
    expect(store.messageRoomList).toEqual([room]);
    store.updateMessageRoomList([{ id: 5, users: [], last_chat }]);
    expect(store.messageRoomList).toEqual([{ id: 5, users: [], last_chat }]);
    service.next(ROOMS, { status: 200, body: { results: [{ id: 5, block_status: 2 }] } });
    await store.getChatsChatroomsAsync();
    expect(store.messageRoomList).toEqual([{ id: 5, users: [], last_chat, block_status: 2 }]);
  });
});

describe('the messages of a room', () => {
  it('go back page by page, each once, also when one is said meanwhile', async () => {
    const first = await store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
    expect(shown()).toEqual(said().slice(0, 5));
    service.next(MESSAGES, { delay: 60 });
    const next = store.getChatsChatroomsRoomidMessagesAsync(
      'past',
      ROOM,
      undefined,
      first?.data.next ?? '',
    );
    await hear('새 소식');
    await next;
    expect(shown()).toEqual(said().slice(0, 11));
  });

  it('keep what came before their first page, though that was asked for anew', async () => {
    service.next(MESSAGES, { delay: 150, times: 2 });
    const old = store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
    await arrived(MESSAGES);
    store.getChatsChatroomsRoomidMessagesAsyncCancel();
    const anew = store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
    await expect(old).rejects.toThrow('canceled');
    await arrived(MESSAGES, 2);
    await hear('벌써요?');
    expect(store.messageDetailChatList[ROOM]).toBeUndefined();
    await anew;
    expect(shown()).toEqual(said().slice(0, 6));
  });

  it('stay deleted, though a page from before arrives later', async () => {
    const id = await hear('잘못 보냈어요', ME);
    service.next(MESSAGES, { hold: true });
    const page = store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
    await arrived(MESSAGES);
    await store.deleteChatChatroomsRoomidMessagesMessageidAsync(ROOM, id);
    await vi.waitFor(() => expect(store.messageRoomList[0]?.last_chat?.id).not.toBe(id));
    await service.release();
    expect(ids((await page)?.data.results)).toContain(id);
    expect(shown()).toEqual(said().slice(0, 4));
  });

  it('can go on when their first page fails', async () => {
    service.next(MESSAGES, { status: 500 });
    const page = store.getChatsChatroomsRoomidMessagesAsync('past', ROOM);
    await expect(page).rejects.toThrow();
    expect(shown()).toEqual([]);
    const id = await hear('계세요?');
    expect(shown()).toEqual([id]);
  });

  it('stay in order after a jump to an old one', async () => {
    const from = said().at(-3);
    const params = { message_id: from, sort: 1, page_size: Math.ceil(said().length / 3) };
    const { data } = await getChatsChatroomsRoomidMessages(ROOM, { params });
    store.setMessageDetailChatList(ROOM, [...data.results].reverse(), true);
    const atJump = shown();
    await hear('아직 안 보여요');
    expect(shown()).toEqual(atJump);

    // The last page is on its way when the next message comes.
    let cursor = data.next;
    while (cursor) {
      const asked = service.requests(MESSAGES).length;
      service.next(MESSAGES, { delay: 100 });
      const page = store.getChatsChatroomsRoomidMessagesAsync('recent', ROOM, undefined, cursor);
      await arrived(MESSAGES, asked + 1);
      await hear('지금 막');
      cursor = (await page)?.data.next ?? null;
    }
    await hear('이제 보여요');
    expect(shown()).toEqual(said().slice(0, -2));
  });

  it.each([
    ['the present', false],
    ['an older stretch', true],
  ])('keep what is said during a jump to the newest ones from %s', async (_, isInThePast) => {
    const read = (params: Record<string, string | number | undefined>) =>
      getChatsChatroomsRoomidMessages(ROOM, { params });
    await store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
    const old = await read({ message_id: said().at(-3), sort: 1, page_size: 2 });
    if (isInThePast) store.setMessageDetailChatList(ROOM, old.data.results, true);

    const newest = await read({ page_size: 3 });
    await hear('방금 왔어요');
    store.setMessageDetailChatList(ROOM, newest.data.results);
    expect(shown()).toEqual(said().slice(0, 4));
    await hear('이것도요');
    expect(shown()).toEqual(said().slice(0, 5));
  });

  it('never show more unread to the past, and count down as members read', () => {
    const message = (id: number, type: ChatMessage['type'], unread_count?: number) => ({
      ...{ id, type, unread_count },
      created_at: '',
    });
    const notice = 'chat_system_message_pin_message';
    const counts = () => store.messageDetailChatList[ROOM]?.map((each) => each.unread_count);
    store.setMessageDetailChatList(ROOM, [
      message(9, notice),
      message(8, 'chat_message', 2),
      message(7, 'chat_message', 3),
      message(6, notice, 5),
      message(5, 'chat_message', 1),
    ]);
    expect(counts()).toEqual([undefined, 2, 2, 2, 1]);
    store.decreaseMessageUnreadCount(ROOM, 6);
    expect(counts()).toEqual([undefined, 1, 1, 2, 1]);
    const before = store.messageDetailChatList;
    store.setMessageDetailChat(ROOM, null as unknown as ChatMessage);
    store.setMessageDetailChatList(ROOM, {} as ChatMessage[]);
    expect(store.messageDetailChatList).toBe(before);
  });

  it('are pinned at once, and deleted when the socket says so', async () => {
    await store.getChatsChatroomsRoomidMessagesAsync('past', ROOM);
    const id = there().messages.findLast(({ writerId }) => writerId === ME)?.id ?? -1;
    const track = vi.spyOn(tracking, 'trackEvent');
    const isPinned = () => store.messageDetailChatList[ROOM]?.find((each) => each.id === id);
    await store.postRoomsRoomidMessagesMessageidPinAsync(ROOM, id, 3, 4);
    expect(isPinned()).toMatchObject({ is_pinned: true });
    await store.deleteRoomsRoomidMessagesMessageidPinAsync(ROOM, id);
    expect(isPinned()).toMatchObject({ is_pinned: false });
    const event = { crew_id: 3, room_id: 4, chat_id: id };
    expect(track.mock.calls).toEqual([['pinned_message', event]]);

    service.sockets.hold();
    const answer = await store.deleteChatChatroomsRoomidMessagesMessageidAsync(ROOM, id);
    expect(answer?.status).toBe(204);
    expect(shown()).toContain(id);
    service.sockets.release();
    await vi.waitFor(() => expect(shown()).not.toContain(id));
  });
});

describe('sending', () => {
  const pending = () => store.messageDetailSendingChatList[ROOM];
  const photo = { id: 'p', uri: 'file:///p.jpg', name: 'p.jpg', kind: 'image' } as const;
  const local = {
    localImages: [{ ...photo, mime: 'image/jpeg', size: 1, width: 1, height: 1, seconds: 0 }],
  };

  function write(message: string) {
    const chat: SendingChat = {
      isSendingChat: true,
      id: store.newSendingChatId(),
      type: 'chat_message',
      message,
      room_id: ROOM,
      room_type: 'store',
      created_at: '',
    };
    store.addSendingChat(chat);
    const body = { message_type: 'chat_message', user_id: ME, message } as const;
    // Routes carry ids as texts.
    const send = () =>
      store.postChatroomsRoomidMessagesAsync(String(ROOM), body, chat.id, { ...local });
    return { id: chat.id, send };
  }
  const openRoomOnScreen = () =>
    store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 3 });

  it.each(['before', 'after'])(
    'shows a message once when its echo comes %s the answer',
    async (when) => {
      await openRoomOnScreen();
      if (when === 'before') service.next(SEND, { delay: 80 });
      else service.sockets.hold();
      const sent = write('네').send();
      if (when === 'before') {
        await vi.waitFor(() => expect(store.messageRoomList).toHaveLength(1));
        expect(shown()).toHaveLength(3);
      }
      const id = (await sent)?.data.id ?? -1;
      service.sockets.release();
      await heard(id);
      expect(shown()).toEqual(said().slice(0, 4));
      expect(store.messageDetailChatList[ROOM]?.[0]).toMatchObject({ id, ...local });
      expect(pending()).toEqual([]);
    },
  );

  it.each([
    ['refused', { status: 500 }],
    ['answered otherwise', { status: 202 }],
    ['cancelled', { delay: 500 }],
  ])('keeps a message that was %s, to be sent again', async (how, fault) => {
    await openRoomOnScreen();
    service.next(SEND, fault);
    const { id, send } = write('네');
    const other = write('다른 말');
    const sent = send().catch(() => undefined);
    await arrived(SEND);
    if (how === 'cancelled') store.postChatroomsRoomidMessagesAsyncCancel(ROOM);
    await sent;
    store.clearMessageDetailChatList(ROOM);
    expect(pending()).toMatchObject([{ id: other.id }, { id, hasFailed: true }]);

    // The same word from this user's other phone is no echo.
    await openRoomOnScreen();
    const fromOther = await hear('네', ME);
    expect(shown()[0]).toBe(fromOther);

    const again = send();
    expect(pending()?.[1]).toMatchObject({ hasFailed: false });
    expect((await again)?.data.id).toBe(shown()[0]);
    expect(ids(pending())).toEqual([other.id]);
  });

  it('is under way when it starts anew in the turn of a cancel', async () => {
    const { send } = write('네');
    const old = send();
    store.postChatroomsRoomidMessagesAsyncCancel(ROOM);
    service.next(SEND, { delay: 50 });
    const anew = send();
    await expect(old).rejects.toThrow('canceled');
    expect(pending()).toMatchObject([{ hasFailed: false }]);
    await anew;
    expect(pending()).toEqual([]);
  });

  it('goes on when the room is left', async () => {
    await openRoomOnScreen();
    const sent = write('내일 봬요').send();
    store.clearMessageDetailChatList(ROOM);
    expect((await sent)?.data.id).toBe(said()[0]);
    expect(pending()).toEqual([]);
    expect(store.messageDetailChatList).toEqual({});
  });
});

it('speaks to the service over the socket, and never logs what could not be sent', async () => {
  store.sendWebSocketMessage({ type: 'room_join', user_id: String(ME), room_id: ROOM });
  await vi.waitFor(() => expect(there().present).toContain(ME));

  const log = vi.spyOn(console, 'error').mockReturnValue();
  const connecting = {
    close: () => undefined,
    send: (text: string) => {
      throw new Error(`Still connecting: ${text}`);
    },
  };
  setWebSocket(connecting as unknown as WebSocket);
  store.sendWebSocketMessage({ type: 'unsubscription', token: 'secret' });
  expect(log).toHaveBeenCalledOnce();
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret');
});
