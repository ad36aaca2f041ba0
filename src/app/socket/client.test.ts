import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { latestFirst } from '@/foundation/latestFirst';
import {
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH,
  SCREEN_TAB_NAVIGATOR,
} from '@/foundation/routes';
import type { RootStore } from '@/stores/root';
import { type Service, startService } from '../../../service/testing';
import { addMessage, leaveRoom } from '../../../service/world/rooms';
import type { Room } from '../../../service/world/types';
import { signedInStore } from '../../../test/signedInStore';
import { startChatClient } from './client';
import { createTestClock, createTestSockets } from './testing';

const ME = 1;
const ROOM = 1;
const ROOMS = 'GET /v3/chats/chatrooms';

let service: Service;
let root: RootStore;
let clock: ReturnType<typeof createTestClock>;
let sockets: ReturnType<typeof createTestSockets>;
let end: () => void;
const tabs = { name: SCREEN_TAB_NAVIGATOR };
let routes: { name: string; params?: object }[];
const closeScreens = vi.fn();

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  closeScreens.mockReset();
  routes = [tabs];
  root = signedInStore(service, ME);
  clock = createTestClock();
  sockets = createTestSockets();
  end = startChatClient(root, {
    openRoutes: () => routes,
    closeScreens,
    clock,
    createSocket: sockets.create,
  });
  sockets.last().accept();
});
afterEach(() => end());

const roomsLoaded = (times: number) =>
  vi.waitFor(() => {
    expect(service.requests(ROOMS).filter(({ query }) => !query.after)).toHaveLength(times);
    expect(root.MessageStore.isLoadingRooms).toBe(false);
  }, 10_000);

describe('the list of rooms', () => {
  const listed = () => root.MessageStore.messageRoomList.map(({ id }) => id);

  it('is loaded at the start and after each interruption, and retried after a failure', async () => {
    await roomsLoaded(1);
    expect(root.MessageStore.messageRoomList.length).toBeGreaterThan(10);
    service.next(ROOMS, { status: 500 });
    sockets.last().end(1006);
    await clock.move(1_000);
    sockets.last().accept();
    await roomsLoaded(2);
    await clock.move(5_000);
    await roomsLoaded(3);
  });

  it('is loaded again if the first socket opens late', async () => {
    await roomsLoaded(1);
    end();
    end = startChatClient(root, {
      ...{ openRoutes: () => routes, closeScreens, clock },
      createSocket: sockets.create,
    });
    await roomsLoaded(2);
    sockets.last().end(1006);
    await clock.move(1_000);
    sockets.last().accept();
    await roomsLoaded(3);
  });

  const leaveFor = (ms: number) => {
    const clock = vi.spyOn(Date, 'now');
    const now = Date.now();
    root.DataStore.setAppStateVisible('active');
    root.DataStore.setAppStateVisible('background');
    clock.mockReturnValue(now + ms);
    root.DataStore.setAppStateVisible('active');
    clock.mockRestore();
  };

  it.each([
    ['a moment, with an open socket', 5_000, true, 1, 0],
    ['a moment, without a socket', 5_000, false, 2, 1],
    // The network may have dropped the connection without telling the phone.
    ['half an hour, with an open socket', 1_800_000, true, 2, 1],
    ['half an hour, by a clock that was set back', -1_800_000, true, 2, 1],
  ])('after %s, the app has the right socket and rooms', async (_, ms, isOpen, opened, loads) => {
    await roomsLoaded(1);
    if (!isOpen) sockets.last().end(1006);
    leaveFor(ms);
    expect(sockets.sockets).toHaveLength(opened);
    if (opened > 1) sockets.last().accept();
    await clock.move(5_000);
    await roomsLoaded(1 + loads);
  });

  it.each([
    ['a moment, without a socket', 5_000, false],
    ['half an hour, with an open socket', 1_800_000, true],
  ])('is loaded when the app returns after %s, and no new one opens', async (_, ms, isOpen) => {
    await roomsLoaded(1);
    if (!isOpen) sockets.last().end(1006);
    leaveFor(ms);
    await clock.move(1_000);
    await roomsLoaded(2);
  });

  it('has all changes after an interruption, also those of the oldest rooms', async () => {
    await roomsLoaded(1);
    const { products, rooms } = service.world;
    for (const { messages, read } of rooms) read.set(ME, messages.at(-1)?.id ?? 0);
    const roomOf = (id?: number) => rooms.find((room) => room.id === id) as Room;
    const oldest = latestFirst(root.MessageStore.messageRoomList).reverse();
    const gone = roomOf(oldest[0]?.id);
    const { id, productId } = roomOf(oldest.find(({ product }) => product)?.id);
    const price = () =>
      root.MessageStore.messageRoomList.find((room) => room.id === id)?.product?.price;
    const reconnect = async (newPrice: number) => {
      sockets.last().end(1006);
      for (const product of products) if (product.id === productId) product.price = newPrice;
      await clock.move(1_000);
      sockets.last().accept();
    };
    await reconnect(12_300);
    await vi.waitFor(() => expect(price()).toBe(12_300), 10_000);

    // The next interruption comes while the rooms are loading again.
    service.next(ROOMS, { hold: true });
    await reconnect(12_400);
    leaveRoom(service.world, gone, ME);
    await reconnect(12_500);
    await vi.waitFor(() => expect(price()).toBe(12_500), 10_000);
    await vi.waitFor(() => expect(listed()).not.toContain(gone.id), 10_000);
  });

  it('has no old rooms after a new socket has cut short a refresh by the user', async () => {
    await roomsLoaded(1);
    const { getChatsChatroomsAsync } = root.MessageStore;
    const { rooms } = service.world;
    for (const { messages, read } of rooms) read.set(ME, messages.at(-1)?.id ?? 0);
    await getChatsChatroomsAsync({ page_size: 100 });
    sockets.last().end(1006);
    for (const room of rooms) {
      if (room.messages.length > 0) {
        addMessage(service.world, room, { type: 'chat_message', message: '아직 있나요?' });
      }
    }
    const first = await getChatsChatroomsAsync({ page_size: 30 });
    service.next(ROOMS, { hold: true });
    const second = getChatsChatroomsAsync({ page_size: 30 }, first?.data.next ?? '');
    second.catch(() => 'cancelled');
    await clock.move(1_000);
    sockets.last().accept();
    const texts = () =>
      root.MessageStore.messageRoomList.map(({ last_chat }) => last_chat?.message);
    await vi.waitFor(() => expect(new Set(texts())).toEqual(new Set(['아직 있나요?'])), 5_000);
  });

  it('is loaded again after a refresh by the user, which may have failed, not during one', async () => {
    const { getChatsChatroomsAsync, getChatsChatroomsAsyncCancel } = root.MessageStore;
    service.next(ROOMS, { hold: true });
    getChatsChatroomsAsyncCancel();
    const pulled = getChatsChatroomsAsync({ page_size: 30 });
    await vi.waitFor(() => expect(service.requests(ROOMS)).not.toEqual([]), 10_000);
    await clock.move(5_000);
    await service.release();
    expect((await pulled)?.status).toBe(200);
    await clock.move(5_000);
    await vi.waitFor(() => expect(root.MessageStore.roomsState).toBe('loaded'), 10_000);
  });
});

it('opens a socket for a new token, and none after the end', async () => {
  await roomsLoaded(1);
  service.clock.move(1000);
  const { access } = service.signIn(ME);
  root.AuthStore.setJwt(access);
  expect(sockets.sockets).toHaveLength(2);
  expect(sockets.last().address).toContain(`/users/${ME}?token=${access}`);
  service.next(ROOMS, { status: 500 });
  sockets.last().accept();
  end();
  await clock.move(60_000);
  expect(sockets.sockets).toHaveLength(2);
});

it('leaves the next user no room that was updated while the last one signed out', async () => {
  await roomsLoaded(1);
  const rooms = root.MessageStore.messageRoomList;
  root.AuthStore.initializeAuthStore();
  sockets.last().receive({ type: 'room_update', rooms });
  end();
  expect(root.MessageStore.messageRoomList).toEqual([]);
});

it('does not keep renewing a token that is valid for less than an hour', async () => {
  await roomsLoaded(1);
  service.setAccessLife(30 * 60_000);
  root.AuthStore.setJwt(service.signIn(ME).access);
  // Loading the rooms again renews the token, which opens another socket.
  for (const opened of [2, 3]) {
    await vi.waitFor(() => expect(sockets.sockets).toHaveLength(opened), 10_000);
    sockets.last().accept();
  }
  await roomsLoaded(3);
  await clock.move(5_000);
  expect(service.requests('POST */refresh')).toHaveLength(1);
  expect(sockets.sockets).toHaveLength(3);
});

describe('a dead socket', () => {
  const send = async () => {
    const id = root.MessageStore.newSendingChatId();
    const body = { message_type: 'chat_message', user_id: ME, message: '네' } as const;
    const answer = await root.MessageStore.postChatroomsRoomidMessagesAsync(ROOM, body, id);
    return answer?.data as object;
  };

  it('is replaced if it does not echo a sent message within ten seconds', async () => {
    const first = await send();
    await clock.move(5_000);
    await send();
    sockets.last().receive({ ...first, room_id: ROOM });
    await clock.move(9_000);
    expect(sockets.sockets).toHaveLength(1);
    await clock.move(1_000);
    expect(sockets.sockets).toHaveLength(2);
    sockets.last().accept();
    await clock.move(20_000);
    expect(sockets.sockets).toHaveLength(2);
  });

  it('is not assumed if the socket was replaced while the message was being sent', async () => {
    service.next('POST /api/v1/*', { hold: true });
    const sent = send();
    await vi.waitFor(() => expect(service.requests('POST /api/v1/*')).toHaveLength(1), 10_000);
    sockets.last().end(1006);
    await clock.move(1_000);
    sockets.last().accept();
    await service.release();
    await sent;
    await clock.move(20_000);
    expect(sockets.sockets).toHaveLength(2);
  });
});

describe('a live event', () => {
  const counts = () =>
    root.MessageStore.messageDetailChatList[ROOM]?.map(({ id, unread_count }) => [
      id,
      unread_count,
    ]);
  const message = { type: 'chat_message', id: 9, created_at: '', room_id: ROOM, unread_count: 2 };
  const user = { id: 2, nickname: '너' };
  beforeEach(() => root.MessageStore.setMessageDetailChatList(ROOM, []));

  it.each([
    ['a message', { ...message, user }, [[9, 2]]],
    ['a message without a writer', message, []],
    ['a notice', { ...message, type: 'chat_system_message_order_paid' }, [[9, 2]]],
    ['an unknown kind', { ...message, user, type: 'chat_poll' }, []],
    [
      'a warning',
      { ...message, type: 'chat_system_message_fraud_detection', room_id: 5, chatroom_id: ROOM },
      [[9, 2]],
    ],
    ['a warning without a room', { ...message, type: 'chat_system_message_fraud_detection' }, []],
  ])('adds %s to the right room, if it is valid', (_, frame, expected) => {
    sockets.last().receive(frame);
    expect(counts()).toEqual(expected);
  });

  it.each([
    ['room_join', { last_read_message_id: 8 }, 1],
    ['room_join', { last_read_message_id: -1 }, 2],
    ['room_join', { last_read_message_id: '8' }, 2],
    ['user_entered', { last_read_message_id: 8, user_id: 2 }, 1],
    ['user_entered', { last_read_message_id: 8, user_id: ME }, 2],
  ])('after %s with %j, the unread count is %i', (type, fields, unread) => {
    sockets.last().receive({ ...message, user });
    sockets.last().receive({ type, room_id: ROOM, ...fields });
    expect(counts()).toEqual([[9, unread]]);
  });

  it('redraws nothing when a member enters who has read everything', () => {
    const messages = () => root.MessageStore.messageDetailChatList[ROOM];
    sockets.last().receive({ ...message, user, unread_count: 0 });
    const before = messages();
    sockets.last().receive({ type: 'room_join', room_id: ROOM, last_read_message_id: 8 });
    expect(messages()).toBe(before);
  });

  const crew = { name: SCREEN_CREW_DETAIL, params: { crewId: 7 } };
  const post = { name: SCREEN_CREW_FEED_DETAIL, params: { crewId: 7, crewFeedId: 1 } };
  const search = (crewChatData: object) => ({
    name: SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH,
    params: { crewChatData },
  });
  const room = (params: object) => ({ name: SCREEN_MESSAGE_DETAIL_CREW, params });
  it.each([
    ['crew_delete', { crew_id: 7 }, [crew], 'errorNotfoundCrew', 1],
    ['crew_delete', { crew_id: 8 }, [crew], undefined, 0],
    ['crew_delete', { crew_id: 7 }, [crew, post], 'errorNotfoundCrew', 2],
    [
      'crew_delete',
      { crew_id: 7 },
      [room({ crewChatData: { crew: { id: 7 } } })],
      'errorNotfoundCrewChat',
      1,
    ],
    ['crew_ban', { crew_ids: [6, 7] }, [crew, room({ crewId: 7 })], 'kickUserByAdmin', 1],
    ['crew_block', { crew_ids: [7] }, [crew], 'kickUserByAdmin', 1],
    [
      'crew_block',
      { crew_ids: [7] },
      [crew, room({ crewId: 7 }), search({ crew_id: 7 })],
      'kickUserByAdmin',
      2,
    ],
    [
      'crewchat_delete',
      { crewchat_id: 3 },
      [room({ crewChatData: { id: 3 } })],
      'errorNotfoundCrewChat',
      1,
    ],
    [
      'crewchat_ban',
      { crewchat_id: 3 },
      [room({ crewChatId: 3 }), search({ id: 3 })],
      'kickUserByAdmin',
      2,
    ],
    ['crewchat_ban', { crewchat_id: 3 }, [room({ crewChatId: 3 }), post], undefined, 0],
    ['crewchat_ban', {}, [room({})], undefined, 0],
  ])('%s %j closes the affected screens', (type, fields, open, toast, count) => {
    routes = [tabs, ...open];
    sockets.last().receive({ type, ...fields });
    expect(closeScreens.mock.calls).toEqual(toast ? [[toast, count]] : []);
  });
});

it('marks a crew that has banned the user as not joined', async () => {
  await root.CrewStore.getCrewsAsync({ page_size: 100 });
  const joined = () => root.CrewStore.crewList.filter((crew) => crew.is_crew_member);
  const [crew, ...others] = joined();
  sockets.last().receive({ type: 'crew_ban', crew_ids: [crew?.id] });
  expect(others.length).toBeGreaterThan(0);
  expect(joined()).toEqual(others);
});

it('logs no addresses, tokens or message texts', async () => {
  const logs = (['log', 'info', 'warn', 'error', 'debug'] as const).map((kind) =>
    vi.spyOn(console, kind).mockReturnValue(),
  );
  sockets.last().receive({ type: 'room_update', rooms: '비밀 이야기' });
  sockets.last().receive({ type: 'chat_message', message: '비밀 이야기', user: null, room_id: {} });
  sockets.last().end(3000);
  await clock.move(1_000);
  const said = JSON.stringify(logs.map(({ mock }) => mock.calls));
  expect(said).toContain('webSocketOpen');
  for (const secret of [root.AuthStore.jwt, '/users/', '비밀']) expect(said).not.toContain(secret);
});
