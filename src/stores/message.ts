import { types } from 'mobx-state-tree';
import {
  deleteChatChatroomsRoomidMessagesMessageid,
  deleteRoomsRoomidMessagesMessageidPin,
  getChatsChatrooms,
  getChatsChatroomsRoomidMessages,
  getRoomsRoomidPinnedMessages,
  postRoomsRoomidMessagesMessageidPin,
} from '@/api/chats';
import type { Id } from '@/api/endpoint';
import { isCanceled } from '@/api/errors';
import { recoverDone } from '@/api/retry';
import { webSocket } from '@/api/socket';
import { forgetWith, saveThrottled } from '@/foundation/saved';
import { STORAGE_KEY_MESSAGE_ROOM_LIST } from '@/foundation/storageKeys';
import { trackEvent } from '@/foundation/tracking/tracking';
import { logError } from '@/platform/log';
import type { ChatMessage, ChatRoom, ClientFrame, CursorPage, ProductData } from '@/records';
import { removeWhere, sameId } from './merge';
import { createDeliveries } from './message/deliveries';
import { createHistory } from './message/history';
import type { SendingChat, ShownMessage } from './message/messages';
import {
  isReviewNews,
  movedTrades,
  spokenRooms,
  withLiveRooms,
  withProduct,
  withRoomPage,
} from './message/rooms';
import { listOf, pageAt, type Query, resultsOf, withPage } from './paged';
import { publish, publishCreated, subscribeStore } from './recordEvents';
import { type Answer, requestFamily } from './requests';
import { rootOf, runIsolated } from './rootOf';

type ByRoom<Item> = Readonly<Record<string, readonly Item[]>>;

/** What comes over the socket may be malformed: then nothing changes. */
const safely =
  <Args extends unknown[]>(step: (...args: Args) => void) =>
  (...args: Args): void =>
    runIsolated(() => step(...args));

/** Without its entry, so that the room counts as not loaded. */
function withoutRoom<Item>(rooms: ByRoom<Item>, roomId: Id): ByRoom<Item> {
  const { [roomId]: _, ...rest } = rooms;
  return rest;
}

const MOST_UNREAD = 99;
/** From then on a socket takes nothing more. */
const CLOSING = 2;

/** Chat rooms, the messages of the open one, and what is on its way to the service. */
export const MessageStore = types
  .model('MessageStore', {
    isLoadingRooms: false,
    isLoadingMessages: false,
    isLoadingDeleteMessage: false,
    isLoadingPinMessage: false,
    /** -1 without a socket, else its own state: 0 connecting, 1 open, 2 closing, 3 closed. */
    webSocketReadyState: -1,
    /** An own message that the socket has yet to bring, or -1. */
    unheardMessageId: -1,
    messageRoomList: listOf<ChatRoom>(),
    /** Whether all rooms there are have come, or were refused so far. */
    roomsState: types.frozen<'awaited' | 'read' | 'failed'>('awaited'),
    /** What the pages of the room list have brought so far. */
    tempMessageRoomList: listOf<ChatRoom>(),
    /** By room, newest first. A room is loaded while it has an entry, even an empty one. */
    messageDetailChatList: types.frozen<ByRoom<ShownMessage>>({}),
    messageDetailSendingChatList: types.frozen<ByRoom<SendingChat>>({}),
  })
  .views((self) => ({
    /** Messages that wait in all rooms together, as far as a badge counts. 0 until all have come. */
    get unreadCount() {
      if (self.roomsState === 'awaited') return 0;
      const sum = self.messageRoomList.reduce(
        (total, { unread_message_count = 0 }) => total + unread_message_count,
        0,
      );
      return Math.min(Math.max(0, sum), MOST_UNREAD);
    },
  }))
  .actions((self) => {
    /** Whether a room is there, by the socket, which knows it better than a page on its way. */
    const liveRooms = new Map<number, boolean>();
    const isLive = () => self.webSocketReadyState === 1;

    const keepRooms = (rooms: readonly ChatRoom[]) => {
      self.messageRoomList = rooms;
      saveThrottled(STORAGE_KEY_MESSAGE_ROOM_LIST, rooms);
    };
    const history = createHistory({
      read: (roomId) => self.messageDetailChatList[roomId],
      write: (roomId, messages) => {
        self.messageDetailChatList = { ...self.messageDetailChatList, [roomId]: messages };
        deliveries.settle(roomId, messages);
      },
      isLive,
    });
    const sends = requestFamily(self);
    const deliveries = createDeliveries({
      pending: (roomId) => self.messageDetailSendingChatList[roomId] ?? [],
      setPending: (roomId, chats) =>
        rootOf(self).change(() => {
          self.messageDetailSendingChatList = {
            ...self.messageDetailSendingChatList,
            [roomId]: chats,
          };
        }),
      said: (roomId) => self.messageDetailChatList[roomId],
      show: (roomId, message) => rootOf(self).change(() => history.insert(roomId, message)),
      newestOf: (roomId) => {
        const room = self.messageRoomList.find(({ id }) => sameId(id, roomId));
        return Math.max(room?.last_chat?.id ?? 0, history.newestOf(roomId));
      },
      requests: sends,
      isLive,
      setUnheard: (messageId) => {
        self.unheardMessageId = messageId;
      },
    });
    const rooms = requestFamily(self, 'isLoadingRooms');
    const messages = requestFamily(self, 'isLoadingMessages');
    const deletions = requestFamily(self, 'isLoadingDeleteMessage');
    const pins = requestFamily(self, 'isLoadingPinMessage');

    function clearAllMessageRequest() {
      for (const family of [rooms, messages, sends, deletions, pins]) family.cancel();
    }

    /** It may be the other side that has brought an order one step further, or somebody else who buys. */
    function tellTrades(before: readonly ChatRoom[], after = self.messageRoomList): void {
      const moved = movedTrades(before, after);
      for (const { id, status } of new Map(moved.map((each) => [each.id, each])).values()) {
        if (status !== undefined) publish(self, ({ product }) => product?.({ id, status }));
        publish(self, ({ traded }) => traded?.(id));
      }
      if (moved.some(({ isOwn }) => isOwn)) publishCreated(self, 'order');
      if (isReviewNews(before, after)) publishCreated(self, 'review');
    }

    function removeMessage(roomId: Id, messageId: number): void {
      history.remove(roomId, messageId);
      publish(self, ({ messageRemoved }) => messageRemoved?.(messageId));
    }

    const refreshToken = (): Promise<unknown> =>
      rootOf(self).AuthStore.postAuthenticationsTokenRefreshAsync();
    return {
      // Rooms.

      /** One page; the caller goes on with the `next` of each answer until there is none. */
      getChatsChatroomsAsync: (params?: Query, cursor?: string): Answer<CursorPage<ChatRoom>> =>
        rooms.run(pageAt(getChatsChatrooms, params, cursor), {
          name: 'getChatsChatrooms',
          first: refreshToken,
          prepare: () => {
            if (!cursor) liveRooms.clear();
          },
          apply: (page) => {
            const before = self.messageRoomList;
            const merged = withRoomPage(
              before,
              resultsOf(page).filter(({ id }) => !liveRooms.has(id)),
            );
            self.messageRoomList = merged;
            self.tempMessageRoomList = withPage(self.tempMessageRoomList, page, cursor);
            // Without a socket nobody told of it. In the first list of all, every order would be news.
            const known = new Set(before.map(({ id }) => id));
            const isNews = ({ id }: ChatRoom) => self.roomsState === 'read' || known.has(id);
            tellTrades(before, merged.filter(isNews));
            for (const room of merged) {
              const { id, status } = room.product ?? {};
              if (id && !isNews(room)) publish(self, ({ traded }) => traded?.(id, status));
            }
            if (page?.next) return;
            const found = new Set(self.tempMessageRoomList.map(({ id }) => id));
            self.tempMessageRoomList = [];
            self.roomsState = 'read';
            keepRooms(spokenRooms(merged.filter(({ id }) => found.has(id) || liveRooms.get(id))));
          },
          onError: (error) => {
            if (self.roomsState === 'awaited' && !isCanceled(error)) self.roomsState = 'failed';
          },
        }),
      getChatsChatroomsAsyncCancel: () => rooms.cancel(),
      /** A product was changed somewhere: its rooms show it at once. */
      updateRoomProduct(change: Partial<ProductData>) {
        const changed = withProduct(self.messageRoomList, change);
        if (changed !== self.messageRoomList) keepRooms(changed);
      },
      setMessageRoomList: (list: readonly ChatRoom[] = []) => keepRooms(spokenRooms(list)),
      updateMessageRoomList(updated: readonly ChatRoom[]) {
        for (const { id } of updated) liveRooms.set(id, true);
        const before = self.messageRoomList;
        keepRooms(withLiveRooms(before, updated));
        tellTrades(before);
      },
      removeMessageRoomList(roomIds: readonly Id[]) {
        const isMeant = ({ id }: ChatRoom) => roomIds.some((roomId) => sameId(roomId, id));
        for (const roomId of roomIds) liveRooms.set(Number(roomId), false);
        keepRooms(removeWhere(self.messageRoomList, isMeant));
      },

      // Messages of a room.

      getChatsChatroomsRoomidMessagesAsync(
        direction: 'past' | 'recent',
        roomId: Id,
        params?: Query,
        cursor?: string,
      ): Answer<CursorPage<ChatMessage>> {
        const read = pageAt<ChatMessage>(
          (config) => getChatsChatroomsRoomidMessages(roomId, config),
          params,
          cursor,
        );
        return messages.run(read, {
          key: String(roomId),
          first: refreshToken,
          prepare: () => history.expect(roomId),
          apply: (page) =>
            history.addPage(
              roomId,
              resultsOf(page),
              !cursor,
              direction === 'recent' && !page?.next,
            ),
          onError: (error) => history.endWithoutPage(roomId, !isCanceled(error)),
        });
      },
      /** Of one room, or of all. */
      getChatsChatroomsRoomidMessagesAsyncCancel: (roomId?: Id) =>
        messages.cancel((key) => roomId === undefined || sameId(key, roomId)),
      /** After a jump to an older message, `hasNewer` says that newer pages are to follow. */
      setMessageDetailChatList: safely(history.jump),
      /** The room was left. What is on its way to the service goes on. */
      clearMessageDetailChatList(roomId: Id) {
        history.close(roomId);
        self.messageDetailChatList = withoutRoom(self.messageDetailChatList, roomId);
      },
      /** From here on something may be missing in a room, until its newest page comes. */
      noteMessageGap: (roomId: Id) => history.noteGap([roomId]),
      /** A message from the socket. */
      setMessageDetailChat: safely(deliveries.hear),
      removeMessageDetailChat: removeMessage,
      decreaseMessageUnreadCount: (roomId: Id, lastReadId: number) =>
        history.countReader(roomId, lastReadId),

      // Sending.

      newSendingChatId: deliveries.newId,
      addSendingChat: deliveries.add,
      resendChat: deliveries.again,
      removeSendingChat: deliveries.remove,
      postChatroomsRoomidMessagesAsync: deliveries.post,
      postChatroomsRoomidMessagesAsyncCancel: deliveries.cancel,

      // Deleting and pinning.

      deleteChatChatroomsRoomidMessagesMessageidAsync: (roomId: Id, messageId: number): Answer =>
        deletions.run(
          (config) => deleteChatChatroomsRoomidMessagesMessageid(roomId, messageId, config),
          {
            name: 'deleteChatChatroomsRoomidMessagesMessageid',
            key: messageId,
            expects: 204,
            // The socket tells of it, unless it is closed just then.
            apply: () => !isLive() && removeMessage(roomId, messageId),
          },
        ),
      deleteChatChatroomsRoomidMessagesMessageidAsyncCancel: () => deletions.cancel(),
      postRoomsRoomidMessagesMessageidPinAsync: (
        roomId: Id,
        messageId: number,
        crewId: number,
        crewChatId: number,
      ): Answer =>
        pins.run(
          (config) =>
            recoverDone(postRoomsRoomidMessagesMessageidPin(roomId, messageId, config), async () =>
              resultsOf((await getRoomsRoomidPinnedMessages(roomId)).data).some(({ id }) =>
                sameId(id, messageId),
              ),
            ),
          {
            name: 'postRoomsRoomidMessagesMessageidPin',
            key: messageId,
            apply: () => history.pin(roomId, messageId, true),
            afterwards: [
              () =>
                trackEvent('pinned_message', {
                  crew_id: crewId,
                  room_id: crewChatId,
                  chat_id: messageId,
                }),
            ],
          },
        ),
      deleteRoomsRoomidMessagesMessageidPinAsync: (roomId: Id, messageId: number): Answer =>
        pins.run((config) => deleteRoomsRoomidMessagesMessageidPin(roomId, messageId, config), {
          name: 'deleteRoomsRoomidMessagesMessageidPin',
          key: messageId,
          apply: () => history.pin(roomId, messageId, false),
        }),
      requestRoomsRoomidMessagesMessageidPinAsyncCancel: () => pins.cancel(),

      // The socket.

      setWebSocketReadyState(state: number) {
        if (state !== 1) {
          history.noteGap(Object.keys(self.messageDetailChatList));
          deliveries.noteGap();
        }
        self.webSocketReadyState = state;
      },
      sendWebSocketMessage(frame: ClientFrame) {
        const socket = webSocket();
        // One that closes would drop it, and browsers complain of that.
        if (!socket || socket.readyState >= CLOSING) return;
        try {
          socket.send(JSON.stringify(frame));
        } catch {
          // Frames may hold the access token.
          logError('sendWebSocketMessage Error', frame.type);
        }
      },

      clearAllMessageRequest,
      initializeMessageStore(): void {
        clearAllMessageRequest();
        deliveries.clear();
        history.clear();
        liveRooms.clear();
        self.webSocketReadyState = -1;
        self.messageRoomList = [];
        self.roomsState = 'awaited';
        self.messageDetailChatList = {};
        self.messageDetailSendingChatList = {};
        forgetWith('message');
      },
    };
  })
  .actions((self) => ({
    afterAttach: () => subscribeStore(self, { product: self.updateRoomProduct }),
  }));
