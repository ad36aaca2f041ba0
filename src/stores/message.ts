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
  hasNewReviewMessage,
  movedTrades,
  roomsWithMessages,
  withLiveRooms,
  withoutSeen,
  withProduct,
  withRoomPage,
} from './message/rooms';
import { listOf, pageAt, type Query, resultsOf, withPage } from './paged';
import { publish, publishCreated, subscribeStore } from './recordEvents';
import { type Answer, requestFamily } from './requests';
import { rootOf, runIsolated } from './rootOf';

type ByRoom<Item> = Readonly<Record<string, readonly Item[]>>;

/** Messages from the service may be malformed; those are skipped, and the rest goes on. */
const safely =
  <Args extends unknown[]>(step: (...args: Args) => void) =>
  (...args: Args): void =>
    runIsolated(() => step(...args));

/** Removes the room's entry, so that the room counts as not loaded. */
function withoutRoom<Item>(rooms: ByRoom<Item>, roomId: Id): ByRoom<Item> {
  const { [roomId]: _, ...rest } = rooms;
  return rest;
}

const MOST_UNREAD = 99;
/** `WebSocket.CLOSING`: from this state on a socket sends nothing more. */
const CLOSING = 2;

/** Chat rooms, their messages, and messages that are being sent. */
export const MessageStore = types
  .model('MessageStore', {
    isLoadingRooms: false,
    isLoadingMessages: false,
    isLoadingDeleteMessage: false,
    isLoadingPinMessage: false,
    /** The socket's `readyState`, or -1 without a socket. */
    webSocketReadyState: -1,
    /** The id of an own message that the socket hasn't echoed yet, or -1. */
    awaitedEchoId: -1,
    messageRoomList: listOf<ChatRoom>(),
    /**
     * "loaded" once all pages of the room list have arrived, "failed" if the first attempt has
     * failed.
     */
    roomsState: types.frozen<'loading' | 'loaded' | 'failed'>('loading'),
    /** Pages of a room list that is still loading. */
    tempMessageRoomList: listOf<ChatRoom>(),
    /** By room id, newest first. A room counts as loaded if it has an entry, even an empty one. */
    messageDetailChatList: types.frozen<ByRoom<ShownMessage>>({}),
    messageDetailSendingChatList: types.frozen<ByRoom<SendingChat>>({}),
  })
  .views((self) => ({
    /** Unread messages of all rooms, up to the badge's maximum. 0 until all rooms have loaded. */
    get unreadCount() {
      if (self.roomsState === 'loading') return 0;
      const sum = self.messageRoomList.reduce(
        (total, { unread_message_count = 0 }) => total + unread_message_count,
        0,
      );
      return Math.min(Math.max(0, sum), MOST_UNREAD);
    },
    /** Whether a message is on its way to the service. Its chat may be closed already. */
    get isSending() {
      return Object.values(self.messageDetailSendingChatList).some((chats) =>
        chats.some(({ state }) => state !== 'accepted' && state !== 'failed'),
      );
    },
  }))
  .actions((self) => {
    /** Rooms that the socket has opened or closed, which a page may not know yet. */
    const liveRooms = new Map<number, boolean>();
    const isLive = () => self.webSocketReadyState === 1;
    /**
     * By room, the last message that the user has seen there. The service needn't send the room
     * again after that, and a page that is loading may still count its messages as unread.
     */
    const seen = new Map<number, number>();

    const keepRooms = (rooms: readonly ChatRoom[]) => {
      const kept = withoutSeen(rooms, seen);
      self.messageRoomList = kept;
      saveThrottled(STORAGE_KEY_MESSAGE_ROOM_LIST, kept);
    };
    const listedId = (roomId: Id) =>
      self.messageRoomList.find(({ id }) => sameId(id, roomId))?.last_chat?.id ?? 0;
    const history = createHistory({
      read: (roomId) => self.messageDetailChatList[roomId],
      write: (roomId, messages) =>
        rootOf(self).change(() => {
          self.messageDetailChatList = { ...self.messageDetailChatList, [roomId]: messages };
        }),
      isLive,
    });
    /** When a room closes, its messages are cleared before the user counts as gone. */
    const endView = (roomId: Id) => {
      if (seen.get(Number(roomId)) !== Number.POSITIVE_INFINITY) return;
      seen.set(Number(roomId), Math.max(listedId(roomId), history.newestOf(roomId)));
    };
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
      history,
      listedId,
      requests: sends,
      isLive,
      setAwaitedEcho: (messageId) => {
        self.awaitedEchoId = messageId;
      },
    });
    const rooms = requestFamily(self, 'isLoadingRooms');
    const messages = requestFamily(self, 'isLoadingMessages');
    const deletions = requestFamily(self, 'isLoadingDeleteMessage');
    const pins = requestFamily(self, 'isLoadingPinMessage');

    function clearAllMessageRequest() {
      for (const family of [rooms, messages, sends, deletions, pins]) family.cancel();
    }

    /** Publishes trades that have moved on, by the other side or with another buyer. */
    const publishMovedTrades = safely((before: readonly ChatRoom[], after: readonly ChatRoom[]) => {
      const moved = movedTrades(before, after);
      for (const { id, status } of new Map(moved.map((each) => [each.id, each])).values()) {
        if (status !== undefined) publish(self, ({ product }) => product?.({ id, status }));
        publish(self, ({ traded }) => traded?.(id));
      }
      if (moved.some(({ isOwn }) => isOwn)) publishCreated(self, 'order');
      if (hasNewReviewMessage(before, after)) publishCreated(self, 'review');
    });

    function removeMessage(roomId: Id, messageId: number): void {
      history.remove(roomId, messageId);
      deliveries.dropShown(roomId);
      publish(self, ({ messageRemoved }) => messageRemoved?.(messageId));
    }

    const freshenToken = (): Promise<void> => rootOf(self).AuthStore.freshenToken();
    return {
      // Rooms.

      /** Loads one page; the caller continues with the `next` of each response. */
      getChatsChatroomsAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<ChatRoom>>> =>
        rooms.run(pageAt(getChatsChatrooms, params, cursor), {
          name: 'getChatsChatrooms',
          first: freshenToken,
          prepare: () => {
            if (!cursor) liveRooms.clear();
          },
          apply: (page) => {
            const before = self.messageRoomList;
            const merged = withRoomPage(
              before,
              resultsOf(page).filter(({ id }) => !liveRooms.has(id)),
            );
            keepRooms(merged);
            self.tempMessageRoomList = withPage(self.tempMessageRoomList, page, cursor);
            // Catches up on trades that moved on while there was no socket. In the very first list
            // every order would look new, so it is skipped.
            const known = new Set(before.map(({ id }) => id));
            const isComparable = ({ id }: ChatRoom) =>
              self.roomsState === 'loaded' || known.has(id);
            publishMovedTrades(before, merged.filter(isComparable));
            for (const room of merged) {
              const { id, status, order } = room.product ?? {};
              if (id && !isComparable(room)) {
                publish(self, ({ traded }) => traded?.(id, status, order));
              }
            }
            if (page?.next) return;
            const found = new Set(self.tempMessageRoomList.map(({ id }) => id));
            self.tempMessageRoomList = [];
            self.roomsState = 'loaded';
            keepRooms(
              roomsWithMessages(merged.filter(({ id }) => found.has(id) || liveRooms.get(id))),
            );
          },
          onError: (error) => {
            if (self.roomsState === 'loading' && !isCanceled(error)) self.roomsState = 'failed';
          },
        }),
      getChatsChatroomsAsyncCancel: () => rooms.cancel(),
      /** Merges a product's change into its rooms. */
      updateRoomProduct(change: Partial<ProductData>) {
        const changed = withProduct(self.messageRoomList, change);
        if (changed !== self.messageRoomList) keepRooms(changed);
      },
      setMessageRoomList: (list: readonly ChatRoom[] = []) => keepRooms(roomsWithMessages(list)),
      updateMessageRoomList(updated: readonly ChatRoom[]) {
        for (const { id } of updated) liveRooms.set(id, true);
        const before = self.messageRoomList;
        keepRooms(withLiveRooms(before, updated));
        publishMovedTrades(before, self.messageRoomList);
      },
      removeMessageRoomList(roomIds: readonly Id[]) {
        const matches = ({ id }: ChatRoom) => roomIds.some((roomId) => sameId(roomId, id));
        for (const roomId of roomIds) liveRooms.set(Number(roomId), false);
        keepRooms(removeWhere(self.messageRoomList, matches));
      },
      /** While the user is viewing a room, all its messages count as read. */
      setRoomViewed(roomId: Id, isViewed: boolean) {
        if (isViewed) seen.set(Number(roomId), Number.POSITIVE_INFINITY);
        else endView(roomId);
        const rooms = withoutSeen(self.messageRoomList, seen);
        if (rooms !== self.messageRoomList) keepRooms(rooms);
      },

      // Messages of a room.

      getChatsChatroomsRoomidMessagesAsync(
        direction: 'past' | 'recent',
        roomId: Id,
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<ChatMessage>>> {
        const read = pageAt<ChatMessage>(
          (config) => getChatsChatroomsRoomidMessages(roomId, config),
          params,
          cursor,
        );
        return messages.run(read, {
          key: String(roomId),
          first: freshenToken,
          prepare: () => history.beginPage(roomId),
          apply: (page) => {
            const reachesPresent = direction === 'recent' && !page?.next;
            const isNewest = !cursor && params?.message_id === undefined;
            history.addPage(roomId, resultsOf(page), isNewest, reachesPresent);
            deliveries.settle(roomId, history.showsNewest(roomId));
          },
          onError: (error) => {
            history.endWithoutPage(roomId, !isCanceled(error));
            deliveries.settle(roomId, false);
          },
        });
      },
      /** Cancels the requests of one room, or of all. */
      getChatsChatroomsRoomidMessagesAsyncCancel: (roomId?: Id) =>
        messages.cancel((key) => roomId === undefined || sameId(key, roomId)),
      /** Shows the messages around an older one. With `hasNewer`, newer pages can be loaded. */
      setMessageDetailChatList: safely(
        (roomId: Id, page: readonly ChatMessage[], hasNewer?: boolean) => {
          history.jump(roomId, page, hasNewer);
          deliveries.settle(roomId, !hasNewer);
        },
      ),
      /** Called when a room is closed. Messages that are being sent continue. */
      clearMessageDetailChatList(roomId: Id) {
        endView(roomId);
        history.close(roomId);
        self.messageDetailChatList = withoutRoom(self.messageDetailChatList, roomId);
      },
      /** Marks that messages may be missing in a room until its newest page is loaded. */
      markMessageGap: (roomId: Id) => history.markGap([roomId]),
      stayBeforeMessageGap: (roomId: Id) => history.stayBeforeGap(roomId),
      keepNewestMessages: (roomId: Id, count: number) => history.keepNewest(roomId, count),
      /** Adds a message from the socket. */
      setMessageDetailChat: safely(deliveries.receive),
      removeMessageDetailChat: removeMessage,
      decreaseMessageUnreadCount: (roomId: Id, lastReadId: number) =>
        history.countReader(roomId, lastReadId),

      // Sending.

      newSendingChatId: deliveries.newId,
      addSendingChat: deliveries.add,
      resendChat: deliveries.resend,
      removeSendingChat: deliveries.remove,
      postChatroomsRoomidMessagesAsync: deliveries.post,
      postChatroomsRoomidMessagesAsyncCancel: deliveries.cancel,

      // Deleting and pinning.

      deleteChatChatroomsRoomidMessagesMessageidAsync: (
        roomId: Id,
        messageId: number,
      ): Promise<Answer> =>
        deletions.run(
          (config) => deleteChatChatroomsRoomidMessagesMessageid(roomId, messageId, config),
          {
            name: 'deleteChatChatroomsRoomidMessagesMessageid',
            key: messageId,
            expects: 204,
            // An open socket reports the deletion by itself.
            apply: () => !isLive() && removeMessage(roomId, messageId),
          },
        ),
      deleteChatChatroomsRoomidMessagesMessageidAsyncCancel: () => deletions.cancel(),
      postRoomsRoomidMessagesMessageidPinAsync: (
        roomId: Id,
        messageId: number,
        crewId: number,
        crewChatId: number,
      ): Promise<Answer> =>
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
      deleteRoomsRoomidMessagesMessageidPinAsync: (
        roomId: Id,
        messageId: number,
      ): Promise<Answer> =>
        pins.run((config) => deleteRoomsRoomidMessagesMessageidPin(roomId, messageId, config), {
          name: 'deleteRoomsRoomidMessagesMessageidPin',
          key: messageId,
          apply: () => history.pin(roomId, messageId, false),
        }),
      requestRoomsRoomidMessagesMessageidPinAsyncCancel: () => pins.cancel(),

      // The socket.

      setWebSocketReadyState(state: number) {
        if (state !== 1) {
          history.markGap(Object.keys(self.messageDetailChatList));
          deliveries.markGap();
        }
        self.webSocketReadyState = state;
      },
      sendWebSocketMessage(frame: ClientFrame) {
        const socket = webSocket();
        // A closing socket drops what it is given, and browsers log an error.
        if (!socket || socket.readyState >= CLOSING) return;
        try {
          socket.send(JSON.stringify(frame));
        } catch {
          // Not the frame itself: it may contain the access token.
          logError('sendWebSocketMessage Error', frame.type);
        }
      },

      clearAllMessageRequest,
      initializeMessageStore(): void {
        clearAllMessageRequest();
        deliveries.clear();
        history.clear();
        liveRooms.clear();
        seen.clear();
        self.webSocketReadyState = -1;
        self.messageRoomList = [];
        self.roomsState = 'loading';
        self.messageDetailChatList = {};
        self.messageDetailSendingChatList = {};
        forgetWith('message');
      },
    };
  })
  .actions((self) => ({
    afterAttach: () => subscribeStore(self, { product: self.updateRoomProduct }),
  }));
