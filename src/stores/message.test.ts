import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { getChatsChatrooms, getChatsChatroomsRoomidMessages } from '@/api/chats';
import { setWebSocket, webSocket } from '@/api/socket';
import { withoutNull } from '@/foundation/format/withoutNull';
import { latestFirst } from '@/foundation/latestFirst';
import { readSaved } from '@/foundation/saved';
import { STORAGE_KEY_MESSAGE_ROOM_LIST } from '@/foundation/storageKeys';
import * as tracking from '@/foundation/tracking/tracking';
import type { MediaPick } from '@/platform/media/pick.types';
import type { ChatMessage, ProductData, ServerFrame } from '@/records';
import { type Service, startService } from '../../service/testing';
import { addMessage, isInRoom, leaveRoom, openRoom } from '../../service/world/rooms';
import type { Product, Room, StoredOrder } from '../../service/world/types';
import { signedInStore } from '../../test/signedInStore';
import type { SendingChat } from './message/messages';
import { subscribe } from './recordEvents';
import type { RootStore } from './root';

const ME = 1;
/** A trade chat with many messages. */
const ROOM = 1;
const last_chat: ChatMessage = { id: 1, type: 'chat_message', created_at: '' };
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
  webSocket()?.close();
  setWebSocket(undefined);
});

/** Connects the socket and passes its messages to the store. */
async function connect() {
  const path = `/ws/users/${ME}?token=${root.AuthStore.jwt}`;
  const socket = (await service.app.injectWS(path)) as unknown as WebSocket;
  setWebSocket(socket);
  socket.addEventListener('message', ({ data }) => {
    const frame: ServerFrame = withoutNull(JSON.parse(data));
    if (frame.type === 'room_update') store.updateMessageRoomList(frame.rooms ?? []);
    else if (frame.type === 'room_remove') store.removeMessageRoomList(frame.chatroom_ids ?? []);
    else if (frame.type === 'chat_message_delete')
      store.removeMessageDetailChat(frame.room_id, frame.message_id);
    else if ('created_at' in frame) store.setMessageDetailChat(frame.room_id ?? -1, frame);
  });
}

const ids = <Id>(list: readonly { id: Id }[] = []) => list.map(({ id }) => id);
const shown = (roomId = ROOM) => ids(store.messageDetailChatList[roomId]);
const there = (roomId = ROOM) => service.world.rooms.find(({ id }) => id === roomId) as Room;
/** All messages of the room, newest first. */
const said = (roomId = ROOM) => ids(there(roomId).messages).reverse();
const partner = () => [...there().members].find((id) => id !== ME) ?? -1;
/** Resolves once the socket has delivered the message. */
const heard = (id: number) =>
  vi.waitFor(
    () => expect(store.messageRoomList.some(({ last_chat }) => last_chat?.id === id)).toBe(true),
    10_000,
  );
async function hear(message: string, writerId = partner(), parentId?: number): Promise<number> {
  const { id } = addMessage(service.world, there(), {
    type: 'chat_message',
    message,
    writerId,
    parentId,
  });
  await heard(id);
  return id;
}
const arrived = (pattern: string, count = 1) =>
  vi.waitFor(() => expect(service.requests(pattern)).toHaveLength(count), 10_000);

describe('the list of rooms', () => {
  it('stays correct when rooms open and close while its pages load', async () => {
    const params = { page_size: 4 };
    const first = await store.getChatsChatroomsAsync(params);
    const isAwaited = store.messageRoomList.some((room) => room.unread_message_count);
    // A partial sum would make the badge count up with every page.
    expect([isAwaited, store.unreadCount]).toEqual([true, 0]);
    const [top, gone] = store.messageRoomList;
    const all = await getChatsChatrooms({ params: { page_size: 100 } });
    const onNextPage = all.data.results[6]?.id;
    store.setMessageRoomList([...store.messageRoomList, { ...top, id: 9_999, users: [] }]);

    // One room opens and another one is closed.
    const room = openRoom(service.world, { productId: there().productId }, [ME, 7]);
    const words = { type: 'chat_message', message: '안녕하세요', writerId: 7 } as const;
    await heard(addMessage(service.world, room, words).id);
    leaveRoom(service.world, there(gone?.id), ME);
    await vi.waitFor(() => expect(ids(store.messageRoomList)).not.toContain(gone?.id), 10_000);

    // The next room is closed after the service has read the page but before the response arrives.
    service.next(ROOMS, { delay: 100 });
    let page = store.getChatsChatroomsAsync(params, first?.data.next ?? '');
    await arrived(ROOMS, 3);
    leaveRoom(service.world, there(onNextPage), ME);

    for (let cursor = (await page)?.data.next; cursor; cursor = (await page)?.data.next) {
      page = store.getChatsChatroomsAsync(params, cursor);
    }
    expect(service.requests(ROOMS).length).toBeGreaterThan(3);
    const mine = service.world.rooms.filter((room) => isInRoom(room, ME));
    expect(new Set(ids(store.messageRoomList))).toEqual(new Set(ids(mine)));
    expect(ids(store.messageRoomList)).toHaveLength(mine.length);
    expect(store.unreadCount).toBeGreaterThan(0);
    const latest = latestFirst(store.messageRoomList).slice(0, 100);
    await vi.waitFor(
      async () => expect(await readSaved(STORAGE_KEY_MESSAGE_ROOM_LIST)).toEqual(latest),
      10_000,
    );
  });

  it('keeps a new message when an older page arrives after it', async () => {
    service.next(ROOMS, { delay: 100 });
    const page = store.getChatsChatroomsAsync({ page_size: 100 });
    await arrived(ROOMS);
    const id = await hear('방금요');
    await page;
    expect(store.messageRoomList.find((room) => room.id === ROOM)?.last_chat?.id).toBe(id);
  });

  it('is requested once when it is restarted during the renewal of the access token', async () => {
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

  it('replaces rooms from the socket, and merges fields from a page', async () => {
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

  it('skips malformed rooms and shows the others', async () => {
    const { data } = await getChatsChatrooms({ params: { page_size: 2 } });
    const [first, second] = data.results;
    const untyped = { id: 9_001, last_chat: { id: 1 } };
    const results = [first, untyped, null, { id: 9_002 }, second];
    service.next(ROOMS, { status: 200, body: { results } });
    await store.getChatsChatroomsAsync();
    expect(ids(store.messageRoomList)).toEqual([first?.id, untyped.id, second?.id]);
  });

  it('shows an order only in the room of its buyer and seller', () => {
    const product = { id: 5, title: '텐트', price: 9_000 };
    const roomWith = (id: number) => ({
      id,
      last_chat,
      product,
      users: [ME, id].map((user) => ({ id: user, nickname: '' })),
    });
    store.setMessageRoomList([roomWith(2), roomWith(3)]);
    const ordersAfter = (change: Partial<ProductData>) => {
      store.updateRoomProduct({ id: product.id, ...change });
      return store.messageRoomList.map((room) => room.product?.order);
    };
    const order = { order_number: 'Q1', order_status: 'completed' } as const;
    const under_reservations = [{ id: 2, nickname: '', reservation_status: 2 as const }];
    const taken = { ...order, order_number: '' };
    expect(ordersAfter({ status: 0, order })).toEqual([undefined, undefined]);
    expect(ordersAfter({ status: 2, order, under_reservations })).toEqual([order, taken]);
    // One of several was sold.
    const settled = { ...order, order_status: 'settled' } as const;
    expect(ordersAfter({ status: 0, order: settled })).toEqual([settled, taken]);
    expect(ordersAfter({ status: 0, order: undefined })).toEqual([undefined, undefined]);
    expect(ordersAfter({ price: 8_000 })).toEqual([undefined, undefined]);
    // Two members have bought one each, and the seller's own record has the last order.
    const first = { order_number: 'Q2', order_status: 'paid' } as const;
    const last = { ...first, order_number: 'Q3' };
    store.setMessageRoomList([
      { ...roomWith(2), product: { ...product, order: first } },
      { ...roomWith(3), product: { ...product, order: last } },
    ]);
    expect(ordersAfter({ status: 1, order: last })).toEqual([first, last]);
    // The first buyer has confirmed the purchase.
    expect(ordersAfter({ status: 2, order: last, under_reservations })).toEqual([first, last]);
  });

  it('has no unread marks for what the user has seen in a room, only for later messages', async () => {
    const unread = () =>
      store.messageRoomList.find(({ id }) => id === ROOM)?.unread_message_count ?? 0;
    const write = () =>
      addMessage(service.world, there(), {
        type: 'chat_message',
        message: '계세요?',
        writerId: partner(),
      });
    const load = () => store.getChatsChatroomsAsync({ page_size: 1_000 });
    await hear('계세요?');
    await load();
    expect(unread()).toBeGreaterThan(0);
    // The service doesn't send the room again, and counts these messages in a page that is loading.
    store.setRoomViewed(ROOM, true);
    expect(unread()).toBe(0);
    await hear('아직 있나요?');
    expect(unread()).toBe(0);
    // The list hasn't loaded yet when the room closes.
    await store.getChatsChatroomsRoomidMessagesAsync('recent', ROOM);
    store.setMessageRoomList([]);
    store.clearMessageDetailChatList(ROOM);
    store.setRoomViewed(ROOM, false);
    await load();
    expect(unread()).toBe(0);
    await heard(write().id);
    expect(unread()).toBeGreaterThan(0);
  });

  it('publishes an event only when an order, a review or a trade has moved on', async () => {
    await store.getChatsChatroomsAsync({ page_size: 1_000 });
    const created = vi.fn();
    const traded = vi.fn();
    const changed = vi.fn();
    subscribe(root, { created, traded, product: changed });
    const order = service.world.orders.find(
      ({ sellerId, order_status }) => sellerId === ME && order_status === 'approved',
    ) as StoredOrder;
    const room = service.world.rooms.find(({ productId }) => productId === order.productId) as Room;
    const message = '잘 받았어요';
    addMessage(service.world, room, { type: 'chat_message', message, writerId: order.buyerId });
    await vi.waitFor(() =>
      expect(store.messageRoomList.map(({ last_chat }) => last_chat?.message)).toContain(message),
    );
    expect(created).not.toHaveBeenCalled();
    expect(traded).not.toHaveBeenCalled();
    service.moveOrder(order.order_number, 'confirmed');
    await vi.waitFor(() => expect(created.mock.calls).toEqual([['order']]));
    const type = 'chat_system_message_review_product_created';
    addMessage(service.world, room, { type, writerId: order.buyerId });
    await vi.waitFor(() => expect(created.mock.calls).toEqual([['order'], ['review']]));

    // While the socket is closed, somebody else buys the product.
    webSocket()?.close();
    traded.mockReset();
    const asked = service.world.rooms.find(({ productId, members }) =>
      service.world.products.some(
        ({ id, sellerId, status }) =>
          id === productId && sellerId !== ME && members.has(ME) && status === 0,
      ),
    );
    const product = service.world.products.find(({ id }) => id === asked?.productId) as Product;
    product.status = 1;
    await store.getChatsChatroomsAsync({ page_size: 1_000 });
    await store.getChatsChatroomsAsync({ page_size: 1_000 });
    expect(traded.mock.calls).toEqual([[product.id]]);
    expect(changed).toHaveBeenLastCalledWith({ id: product.id, status: 1 });
    expect(created).toHaveBeenCalledTimes(2);
  });

  it('publishes an order that moved on while the app was closed', async () => {
    const created = vi.fn();
    subscribe(root, { created });
    await store.getChatsChatroomsAsync({ page_size: 1_000 });
    expect(created).not.toHaveBeenCalled();
    const kept = store.messageRoomList;
    const order = service.world.orders.find(
      ({ sellerId, order_status }) => sellerId === ME && order_status === 'approved',
    ) as StoredOrder;
    store.initializeMessageStore();
    service.moveOrder(order.order_number, 'confirmed');
    store.setMessageRoomList(kept);
    await store.getChatsChatroomsAsync({ page_size: 1_000 });
    expect(created.mock.calls).toEqual([['order']]);
  });
});

describe('the messages of a room', () => {
  it('load page by page without duplicates, also when a new one arrives meanwhile', async () => {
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

  it('include those that arrived before a restarted first page', async () => {
    service.next(MESSAGES, { hold: true, times: 2 });
    const old = store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
    await arrived(MESSAGES);
    store.getChatsChatroomsRoomidMessagesAsyncCancel(ROOM);
    const anew = store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
    await expect(old).rejects.toThrow('canceled');
    await arrived(MESSAGES, 2);
    await hear('벌써요?');
    expect(store.messageDetailChatList[ROOM]).toBeUndefined();
    await service.release();
    await anew;
    expect(shown()).toEqual(said().slice(0, 6));
  });

  it('stay deleted when an older page arrives later', async () => {
    const id = await hear('잘못 보냈어요', ME);
    service.next(MESSAGES, { hold: true });
    const page = store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
    await arrived(MESSAGES);
    await store.deleteChatChatroomsRoomidMessagesMessageidAsync(ROOM, id);
    await vi.waitFor(() => expect(store.messageRoomList[0]?.last_chat?.id).not.toBe(id), 10_000);
    await service.release();
    expect(ids((await page)?.data.results)).toContain(id);
    expect(shown()).toEqual(said().slice(0, 4));
  });

  it.each([
    ['', false],
    [' of a room that was closed at older messages', true],
  ])('still show new ones after the first page%s has failed', async (_, wasInThePast) => {
    if (wasInThePast) {
      store.setMessageDetailChatList(ROOM, [], true);
      await hear('아직 안 보여요');
      store.clearMessageDetailChatList(ROOM);
    }
    service.next(MESSAGES, { status: 500 });
    const page = store.getChatsChatroomsRoomidMessagesAsync('past', ROOM);
    await expect(page).rejects.toThrow();
    expect(shown()).toEqual([]);
    const id = await hear('계세요?');
    expect(shown()).toEqual([id]);
  });

  it('stay complete and in order after a jump to an old one', async () => {
    const from = said().at(-3);
    const params = { message_id: from, sort: 1, page_size: Math.ceil(said().length / 3) };
    const { data } = await getChatsChatroomsRoomidMessages(ROOM, { params });
    store.setMessageDetailChatList(ROOM, [...data.results].reverse(), true);
    const atJump = shown();
    await hear('아직 안 보여요');
    expect(shown()).toEqual(atJump);

    // The next message arrives while the last page is loading.
    let cursor = data.next;
    while (cursor) {
      const asked = service.requests(MESSAGES).length;
      service.next(MESSAGES, { delay: 100 });
      const page = store.getChatsChatroomsRoomidMessagesAsync('recent', ROOM, undefined, cursor);
      await arrived(MESSAGES, asked + 1);
      await hear('지금 막');
      cursor = (await page)?.data.next;
    }
    await hear('이제 보여요');
    expect(shown()).toEqual(said().slice(0, -2));
  });

  it.each([
    ['the newest messages', false],
    ['older messages', true],
  ])(
    'include those that arrive during a jump to the newest ones from %s',
    async (_, isInThePast) => {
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
    },
  );

  it.each([
    ['extend', 2, 7],
    ['replace', 9, 5],
  ])(
    '%s the loaded ones after %i were missed while the socket was closed',
    async (_, missed, count) => {
      store.setWebSocketReadyState(1);
      await store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
      const gone = shown()[0] ?? -1;
      store.setWebSocketReadyState(3);
      there().messages.pop();
      service.sockets.hold();
      const writerId = partner();
      for (let each = 0; each < missed; each += 1) {
        addMessage(service.world, there(), { type: 'chat_message', message: `${each}`, writerId });
      }
      service.sockets.close();
      store.setWebSocketReadyState(1);
      // This one is delivered, which doesn't prove that earlier ones were.
      const last = addMessage(service.world, there(), {
        type: 'chat_message',
        message: '?',
        writerId,
      });
      store.setMessageDetailChat(ROOM, { ...last, room_id: ROOM });
      await store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
      expect(shown()).toEqual(said().slice(0, count));
      expect(shown()).not.toContain(gone);
    },
  );

  it.each([
    ['are loaded again', false],
    ['are jumped to', true],
  ])(
    'no longer include the newest ones if they were deleted while the socket was closed and others %s',
    async (_, isJump) => {
      store.setWebSocketReadyState(1);
      await store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 5 });
      store.setWebSocketReadyState(3);
      there().messages.splice(-2);
      store.setWebSocketReadyState(1);
      const params = { page_size: 5 };
      if (isJump) {
        const { data } = await getChatsChatroomsRoomidMessages(ROOM, { params });
        store.setMessageDetailChatList(ROOM, data.results);
      } else {
        await store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, params);
      }
      expect(shown()).toEqual(said().slice(0, 5));
    },
  );

  it('have unread counts that never rise towards older ones and fall as members read', () => {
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
    store.setMessageDetailChat(ROOM, undefined as unknown as ChatMessage);
    store.setMessageDetailChatList(ROOM, {} as ChatMessage[]);
    expect(store.messageDetailChatList).toBe(before);
  });

  it('are pinned at once, and deleted when the socket reports it', async () => {
    store.setWebSocketReadyState(1);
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

    const answer = await hear('좋아요', partner(), id);
    const quoted = () =>
      store.messageDetailChatList[ROOM]?.find((each) => each.id === answer)?.parent_message;
    expect(quoted()).toMatchObject({ user: { id: ME } });
    service.sockets.hold();
    const deletion = await store.deleteChatChatroomsRoomidMessagesMessageidAsync(ROOM, id);
    expect(deletion?.status).toBe(204);
    expect(shown()).toContain(id);
    service.sockets.release();
    await vi.waitFor(() => expect(shown()).not.toContain(id), 10_000);
    // The quote in a reply no longer shows the deleted text.
    expect(quoted()).toEqual({ id, type: 'chat_message', is_deleted: true });
  });

  it('are removed at once when they are deleted while the socket is closed', async () => {
    await store.getChatsChatroomsRoomidMessagesAsync('past', ROOM);
    const own = there().messages.filter(({ writerId }) => writerId === ME);
    const two = ids(own.slice(-2));
    store.setWebSocketReadyState(3);
    service.sockets.close();
    await Promise.all(
      two.map((id) => store.deleteChatChatroomsRoomidMessagesMessageidAsync(ROOM, id)),
    );
    for (const id of two) expect(shown()).not.toContain(id);
  });
});

describe('sending', () => {
  const pending = () => store.messageDetailSendingChatList[ROOM] ?? [];
  const states = () => pending().map(({ message, state }) => `${message} ${state}`);
  const texts = () =>
    there()
      .messages.filter(({ id }) => id > last)
      .map(({ message }) => message);
  let last = 0;
  beforeEach(async () => {
    last = said()[0] ?? 0;
    await openRoomOnScreen();
  });

  function write(message: string, fields: Partial<SendingChat> = {}): string {
    const id = store.newSendingChatId();
    store.addSendingChat({
      isSendingChat: true,
      id,
      type: 'chat_message',
      message,
      user: { id: ME, nickname: '' },
      room_id: ROOM,
      room_type: 'store',
      created_at: '',
      state: 'waiting',
      ...fields,
    });
    return id;
  }
  const pick = (contents: string, kind: 'image' | 'video' = 'image'): MediaPick => {
    const uri = URL.createObjectURL(new Blob([contents]));
    const still = URL.createObjectURL(new Blob(['still']));
    const video = kind === 'video' && { mime: 'video/mp4', thumbnail: still };
    return {
      ...{ id: uri, uri, name: 'a', kind, mime: 'image/jpeg', size: contents.length },
      ...{ width: 40, height: 30, seconds: 0, ...video },
    };
  };
  const photo = (name: string) =>
    write(name, { type: 'chat_image', localImages: [pick(name), pick('more')] });
  const film = (name: string) =>
    write(name, { type: 'chat_video', localMedias: [pick(name, 'video')] });

  const openRoomOnScreen = () =>
    store.getChatsChatroomsRoomidMessagesAsync('past', ROOM, { page_size: 3 });
  const allSent = () => vi.waitFor(() => expect(pending()).toEqual([]), 5_000);

  it.each([
    ['before the response', { delay: 80 }],
    ['after the response', undefined],
    ['instead of the response', { delay: 80, drop: true }],
    ['after the response was lost', { drop: true }],
  ])('shows a message once when its socket echo comes %s', async (when, fault) => {
    if (fault) service.next(SEND, fault);
    if (when.startsWith('after')) service.sockets.hold();
    write('네');
    if (when === 'after the response was lost') {
      await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    } else {
      await allSent();
    }
    service.sockets.release();
    await heard(said()[0] ?? -1);
    await allSent();
    expect(shown()).toEqual(said().slice(0, 4));
    expect(texts()).toEqual(['네']);
  });

  it('shows a message once when the pages after an old one reach it', async () => {
    store.setMessageDetailChatList(ROOM, [], true);
    write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 accepted']), 10_000);
    const own = said()[0] ?? -1;
    for (const text of ['하나', '둘']) await hear(text);
    const params = { message_id: own, sort: 1, page_size: 2 };
    await store.getChatsChatroomsRoomidMessagesAsync('recent', ROOM, params);
    expect([pending(), shown().at(-1)]).toEqual([[], own]);
  });

  it('no longer shows a message that was deleted before its response came', async () => {
    service.next(SEND, { hold: true });
    write('네');
    await vi.waitFor(() => expect(texts()).toEqual(['네']), 10_000);
    await store.deleteChatChatroomsRoomidMessagesMessageidAsync(ROOM, said()[0] ?? -1);
    await service.release();
    await allSent();
    expect(shown()).toEqual(said().slice(0, 3));
  });

  it('finds a message in a page that arrived before its response was lost', async () => {
    service.next(SEND, { hold: true, drop: true });
    service.sockets.hold();
    write('네');
    await vi.waitFor(() => expect(texts()).toEqual(['네']), 10_000);
    await openRoomOnScreen();
    await service.release();
    await allSent();
    expect(shown()).toEqual(said().slice(0, 4));
  });

  it.each([
    ['is accepted', { delay: 80 }, []],
    ['is refused', { delay: 80, status: 403 }, ['네 failed']],
  ])(
    'shows the same text from another phone if it arrives before a message %s',
    async (_, fault, left) => {
      service.next(SEND, fault);
      write('네');
      addMessage(service.world, there(), { type: 'chat_message', message: '네', writerId: ME });
      await vi.waitFor(() => expect(states()).toEqual(left), 10_000);
      expect(shown()[0]).toBe(said()[0]);
      expect(shown()).toEqual(said().slice(0, 3 + texts().length));
    },
  );

  it('shows the same text from another phone if it arrives while the response gets lost', async () => {
    service.next(SEND, { delay: 80, drop: true });
    write('네');
    await vi.waitFor(() => expect(texts()).toEqual(['네']), 10_000);
    addMessage(service.world, there(), { type: 'chat_message', message: '네', writerId: ME });
    await allSent();
    expect(shown()).toEqual(said().slice(0, 5));
  });

  it.each([
    ['open', 1, true],
    ['still connecting', 0, false],
  ])('expects the echo of a message only if the socket was %s', async (_, state, isAwaited) => {
    store.setWebSocketReadyState(state);
    service.sockets.hold();
    service.next(SEND, { delay: 80 });
    write('네');
    store.setWebSocketReadyState(1);
    await allSent();
    expect(store.awaitedEchoId).toBe(isAwaited ? said()[0] : -1);
  });

  it('finds a message without a response in a page, but ignores the same text from another phone', async () => {
    service.next(SEND, { drop: true });
    service.sockets.hold();
    write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    service.next(SEND, { status: 403 });
    write('아니요');
    await vi.waitFor(() => expect(states()).toEqual(['아니요 failed', '네 failed']), 10_000);
    addMessage(service.world, there(), { type: 'chat_message', message: '아니요', writerId: ME });
    await openRoomOnScreen();
    expect(states()).toEqual(['아니요 failed']);
    expect(shown()).toEqual(said().slice(0, 5));
  });

  it.each([
    ['refused', { status: 500 }],
    ['answered with another status', { status: 202 }],
  ])('keeps a message that was %s, so that it can be sent again', async (_, fault) => {
    service.next(SEND, fault);
    const id = write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    store.clearMessageDetailChatList(ROOM);
    await openRoomOnScreen();
    store.resendChat(ROOM, id);
    expect(states()).toEqual(['네 posting']);
    await allSent();
    expect(texts()).toEqual(['네']);
  });

  it.each([
    ['lost', { drop: true }, 0],
    ["a proxy's error", { status: 504, isDone: true }, 0],
    ['lost and many messages followed', { drop: true }, 35],
  ])('never posts a message twice when its response was %s', async (_, fault, others) => {
    service.next(SEND, fault);
    service.sockets.hold();
    const id = write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    for (let each = 0; each < others; each += 1) {
      addMessage(service.world, there(), {
        type: 'chat_message',
        message: '?',
        writerId: partner(),
      });
    }
    // The outcome is still unknown.
    service.next(MESSAGES, { drop: true });
    await store.resendChat(ROOM, id);
    expect(states()).toEqual(['네 failed']);
    await store.resendChat(ROOM, id);
    expect(pending()).toEqual([]);
    expect(shown()).toContain(there().messages.find(({ message }) => message === '네')?.id);
    expect(texts().filter((text) => text === '네')).toHaveLength(1);
  });

  it('keeps a failed message when an older one has the same text', async () => {
    const old = await hear('네', ME);
    await openRoomOnScreen();
    service.next(SEND, { status: 500 });
    const id = write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    await openRoomOnScreen();
    expect([states(), shown()[0]]).toEqual([['네 failed'], old]);
    await store.resendChat(ROOM, id);
    await allSent();
    expect(texts()).toEqual(['네', '네']);
  });

  it('tells photos apart whose messages have the same text', async () => {
    service.sockets.hold();
    service.next(SEND, { status: 500 });
    const first = photo('사진');
    await vi.waitFor(() => expect(states()).toEqual(['사진 failed']), 10_000);
    service.next(SEND, { drop: true });
    photo('사진');
    await vi.waitFor(() => expect(states()).toEqual(['사진 failed', '사진 failed']), 10_000);
    await openRoomOnScreen();
    expect(pending().map(({ id }) => id)).toEqual([first]);
  });

  it('finds a photo by its late echo while the next one is being sent', async () => {
    service.sockets.hold();
    service.next(SEND, { drop: true });
    photo('사진');
    await vi.waitFor(() => expect(states()).toEqual(['사진 failed']), 10_000);
    service.next(SEND, { hold: true });
    photo('사진');
    await vi.waitFor(() => expect(texts()).toHaveLength(2), 10_000);
    service.sockets.release();
    await vi.waitFor(() => expect(states()).toEqual(['사진 posting']), 10_000);
    await service.release();
    await allSent();
  });

  it.each([
    ['finds photos that have other ids in messages', { drop: true }, []],
    ['keeps them if only one of two has arrived', { status: 500 }, ['사진 failed', '사진 failed']],
  ])('%s', async (_, fault, left) => {
    const { uploads, newId } = service.world;
    const find = uploads.get.bind(uploads);
    uploads.get = (id) => ({ url: '', ...find(id), id: newId() });
    service.sockets.hold();
    service.next(SEND, fault);
    photo('사진');
    await vi.waitFor(() => expect(states()).toEqual(['사진 failed']), 10_000);
    service.next(SEND, { drop: true });
    photo('사진');
    await vi.waitFor(() => expect(states()).toEqual(['사진 failed', '사진 failed']), 10_000);
    await openRoomOnScreen();
    expect(states()).toEqual(left);
  });

  it('keeps a photo that has not arrived when another phone sends others', async () => {
    service.next(SEND, { status: 500 });
    photo('사진');
    await vi.waitFor(() => expect(states()).toEqual(['사진 failed']), 10_000);
    const images = [{ id: service.world.newId(), url: '' }];
    const other = { type: 'chat_image', message: '사진', writerId: ME, images } as const;
    await heard(addMessage(service.world, there(), other).id);
    expect(states()).toEqual(['사진 failed']);
  });

  it('sends a message again if the service names no messages', async () => {
    service.next(SEND, { status: 500 });
    const id = write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    service.next(MESSAGES, { status: 200, body: { results: null } });
    await store.resendChat(ROOM, id);
    await allSent();
    expect(texts()).toEqual(['네']);
  });

  it('keeps a message that failed before the room had loaded when an older one has the same text', async () => {
    await hear('네', ME);
    await store.getChatsChatroomsAsync();
    store.clearMessageDetailChatList(ROOM);
    service.next(SEND, { status: 500 });
    write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    await openRoomOnScreen();
    expect(states()).toEqual(['네 failed']);
  });

  it('keeps a failed message when a newer one with the same text was echoed by the socket', async () => {
    service.next(SEND, { status: 500 });
    write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    service.next(SEND, { delay: 80, drop: true });
    write('네');
    await vi.waitFor(() => expect(states()).toEqual(['네 failed']), 10_000);
    expect(shown()[0]).toBe(said()[0]);
    await openRoomOnScreen();
    expect(states()).toEqual(['네 failed']);
  });

  it('keeps the order of texts, which overtake photos and videos', async () => {
    service.next(SEND, { delay: 120 });
    write('하나');
    film('영상 1');
    film('영상 2');
    photo('사진 1');
    photo('사진 2');
    write('둘');
    expect(states()).toEqual([
      '둘 waiting',
      '사진 2 uploading',
      '사진 1 uploading',
      '영상 2 waiting',
      '영상 1 uploading',
      '하나 posting',
    ]);
    await allSent();
    const order = texts();
    const isInOrder = (...names: string[]) =>
      expect(order.filter((text) => names.includes(text ?? ''))).toEqual(names);
    isInOrder('하나', '둘');
    isInOrder('사진 1', '사진 2');
    isInOrder('영상 1', '영상 2');
    expect(order).toHaveLength(6);
    const images = store.messageDetailChatList[ROOM]?.find(({ message }) => message === '사진 1');
    expect(images).toMatchObject({ localImages: [{}, {}], images: [{}, {}] });
  });

  it('continues after a failed upload, which can be repeated', async () => {
    service.next('POST /v3/medias', { status: 201, body: { images: [{ id: 1 }], videos: [] } });
    const first = film('영상 1');
    film('영상 2');
    await vi.waitFor(() => expect(states()).toEqual(['영상 1 failed']), 10_000);
    store.resendChat(ROOM, first);
    await allSent();
    expect(texts()).toEqual(['영상 2', '영상 1']);
  });

  it('continues with the next video when one is removed during its upload', async () => {
    service.next('POST /v3/medias', { hold: true });
    const first = film('영상 1');
    film('영상 2');
    await arrived('POST /v3/medias');
    store.removeSendingChat(ROOM, first);
    await allSent();
    expect(texts()).toEqual(['영상 2']);
  });

  it('continues when the room is closed, and ends with the session', async () => {
    const first = write('내일 봬요');
    store.clearMessageDetailChatList(ROOM);
    // Shown until its room is loaded again, without blocking other messages.
    await vi.waitFor(() => expect(states()).toEqual(['내일 봬요 accepted']), 10_000);
    write('10시요');
    await vi.waitFor(
      () => expect(states()).toEqual(['10시요 accepted', '내일 봬요 accepted']),
      10_000,
    );
    // Pressed while the message was still marked as failed.
    await store.resendChat(ROOM, first);
    expect(states()).toEqual(['10시요 accepted', '내일 봬요 accepted']);
    expect(texts()).toEqual(['내일 봬요', '10시요']);
    expect(store.messageDetailChatList).toEqual({});
    await store.deleteChatChatroomsRoomidMessagesMessageidAsync(ROOM, said()[0] ?? -1);
    expect(states()).toEqual(['내일 봬요 accepted']);
    await openRoomOnScreen();
    expect(pending()).toEqual([]);
    expect(shown().slice(0, 2)).toEqual(said().slice(0, 2));

    service.next('POST /v3/medias', { hold: true });
    photo('사진');
    await arrived('POST /v3/medias');
    store.initializeMessageStore();
    await service.release();
    expect(pending()).toEqual([]);
    expect(service.requests(SEND)).toHaveLength(2);
  });
});

it('sends frames over the socket, and never logs one that could not be sent', async () => {
  store.sendWebSocketMessage({ type: 'room_join', user_id: String(ME), room_id: ROOM });
  await vi.waitFor(() => expect(there().present).toContain(ME), 10_000);

  const log = vi.spyOn(console, 'error').mockReturnValue();
  const closing = { readyState: 2, close: () => undefined, send: vi.fn() };
  setWebSocket(closing as unknown as WebSocket);
  store.sendWebSocketMessage({ type: 'room_join', user_id: String(ME), room_id: ROOM });
  expect(closing.send).not.toHaveBeenCalled();
  const connecting = {
    readyState: 0,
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
