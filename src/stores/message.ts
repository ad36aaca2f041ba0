import { types } from 'mobx-state-tree';
import {
  deleteChatChatroomsRoomidMessagesMessageid,
  deleteRoomsRoomidMessagesMessageidPin,
  getChatsChatrooms,
  getChatsChatroomsRoomidMessages,
  postChatroomsRoomidMessages,
  postRoomsRoomidMessagesMessageidPin,
} from '@/api/chats';
import type { Id } from '@/api/endpoint';
import { errorStatus, isCanceled } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { webSocket } from '@/api/socket';
import type {
  ChatMessage,
  ChatMessageBody,
  ChatRoom,
  ClientFrame,
  CursorPage,
  ProductData,
} from '@/api/types';
import { forgetWith, saveSoon } from '@/foundation/saved';
import { STORAGE_KEY_MESSAGE_ROOM_LIST } from '@/foundation/storageKeys';
import { trackEvent } from '@/foundation/tracking/tracking';
import { logError } from '@/platform/log';
import { listenInStore } from './changes';
import { changeWhere, mergeById, removeById, removeWhere, sameId } from './merge';
import { createHistory } from './message/history';
import type { LocalMedia, SendingChat, SendState, ShownMessage } from './message/messages';
import { createOutbox } from './message/outbox';
import { createPosts } from './message/posts';
import { spokenRooms, withLiveRooms, withRoomPage } from './message/rooms';
import { listOf, pageAt, type Query, resultsOf, withPage } from './paged';
import { type Answer, requestFamily, type Send } from './requests';
import { eachByItself, sisters } from './sisters';

type ByRoom<Item> = Readonly<Record<string, readonly Item[]>>;

/** What comes over the socket may be malformed: then nothing changes. */
const safely =
  <Args extends unknown[]>(step: (...args: Args) => void) =>
  (...args: Args): void =>
    eachByItself(() => step(...args));

/** Without its entry, so that the room counts as not loaded. */
function withoutRoom<Item>(rooms: ByRoom<Item>, roomId: Id): ByRoom<Item> {
  const { [roomId]: _, ...rest } = rooms;
  return rest;
}

const MOST_UNREAD = 99;

/** Chat rooms, the messages of the open one, and what is on its way to the service. */
export const MessageStore = types
  .model('MessageStore', {
    isLoadingRooms: false,
    isLoadingMessages: false,
    isLoadingDeleteMessage: false,
    isLoadingPinMessage: false,
    /** -1 without a socket, else its own state: 0 connecting, 1 open, 2 closing, 3 closed. */
    webSocketReadyState: -1,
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
    /** Messages that wait in all rooms together, as far as a badge counts. */
    get unreadCount() {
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
    const posts = createPosts();
    let lastTemporaryId = 0;

    const keepRooms = (rooms: readonly ChatRoom[]) => {
      self.messageRoomList = rooms;
      saveSoon(STORAGE_KEY_MESSAGE_ROOM_LIST, rooms);
    };
    const history = createHistory({
      read: (roomId) => self.messageDetailChatList[roomId],
      write: (roomId, messages) => {
        self.messageDetailChatList = { ...self.messageDetailChatList, [roomId]: messages };
        dropArrived(roomId, messages);
      },
      isLive: () => self.webSocketReadyState === 1,
    });
    const changeSending = (
      roomId: Id,
      change: (chats: readonly SendingChat[]) => readonly SendingChat[],
    ) => {
      const chats = self.messageDetailSendingChatList[roomId] ?? [];
      const changed = change(chats);
      if (changed === chats) return;
      self.messageDetailSendingChatList = {
        ...self.messageDetailSendingChatList,
        [roomId]: changed,
      };
    };

    const setSendState = (roomId: Id, temporaryId: string, state: SendState) =>
      changeSending(roomId, (chats) => mergeById(chats, { id: temporaryId, state }));
    const dropSending = (roomId: Id, temporaryId: string) =>
      changeSending(roomId, (chats) => removeById(chats, temporaryId));
    /** Messages whose answer was lost, but which are there. */
    function dropArrived(roomId: Id, messages: readonly ChatMessage[]): void {
      for (const id of posts.found(roomId, messages)) dropSending(roomId, id);
    }
    /** Own messages that the socket has yet to bring: one that doesn't is dead. */
    const unheard = new Set<number>();
    const expectEcho = (id: number) => {
      unheard.add(id);
      setTimeout(() => {
        if (unheard.delete(id)) webSocket()?.close();
      }, 10_000);
    };
    const rooms = requestFamily(self, 'isLoadingRooms');
    const messages = requestFamily(self, 'isLoadingMessages');
    const sends = requestFamily(self);
    const deletions = requestFamily(self, 'isLoadingDeleteMessage');
    const pins = requestFamily(self, 'isLoadingPinMessage');

    function clearAllMessageRequest() {
      for (const family of [rooms, messages, sends, deletions, pins]) family.cancel();
    }

    const refreshToken = (): Promise<unknown> =>
      sisters(self).AuthStore.postAuthenticationsTokenRefreshAsync();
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
            const merged = withRoomPage(
              self.messageRoomList,
              resultsOf(page).filter(({ id }) => !liveRooms.has(id)),
            );
            self.messageRoomList = merged;
            self.tempMessageRoomList = withPage(self.tempMessageRoomList, page, cursor);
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
        const changed = changeWhere(
          self.messageRoomList,
          ({ product }) => product?.id !== undefined && product.id === change.id,
          (room) => ({ ...room, product: room.product && { ...room.product, ...change } }),
        );
        if (changed !== self.messageRoomList) keepRooms(changed);
      },
      setMessageRoomList: (list: readonly ChatRoom[] = []) => keepRooms(spokenRooms(list)),
      updateMessageRoomList(updated: readonly ChatRoom[]) {
        for (const { id } of updated) liveRooms.set(id, true);
        keepRooms(withLiveRooms(self.messageRoomList, updated));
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
      getChatsChatroomsRoomidMessagesAsyncCancel: (roomId: Id) =>
        messages.cancel((key) => sameId(key, roomId)),
      /** After a jump to an older message, `hasNewer` says that newer pages are to follow. */
      setMessageDetailChatList: safely(history.jump),
      /** The room was left. What is on its way to the service goes on. */
      clearMessageDetailChatList(roomId: Id) {
        history.close(roomId);
        self.messageDetailChatList = withoutRoom(self.messageDetailChatList, roomId);
      },
      /** A message from the socket. */
      setMessageDetailChat: safely((roomId: Id, message: ChatMessage) => {
        unheard.delete(message.id);
        // It comes again as the answer to its sending, with the pictures from the phone.
        if (posts.holds(roomId, message)) return;
        dropArrived(roomId, [message]);
        history.insert(roomId, message);
      }),
      removeMessageDetailChat: (roomId: Id, messageId: number) => history.remove(roomId, messageId),
      decreaseMessageUnreadCount: (roomId: Id, lastReadId: number) =>
        history.countReader(roomId, lastReadId),

      // Sending.

      /** For a new pending message: the time, but never the same one twice. */
      newSendingChatId(): string {
        lastTemporaryId = Math.max(Date.now(), lastTemporaryId + 1);
        return `temp_${lastTemporaryId}`;
      },
      async postChatroomsRoomidMessagesAsync(
        roomId: Id,
        body: ChatMessageBody,
        temporaryId: string,
        local: LocalMedia = {},
      ): Answer<ChatMessage> {
        const known = self.messageRoomList.find(({ id }) => sameId(id, roomId))?.last_chat?.id ?? 0;
        const post = { roomId, body, after: Math.max(known, history.newestOf(roomId)) };
        const finish = (message: ChatMessage) => {
          dropSending(roomId, temporaryId);
          history.insert(roomId, { ...local, ...message });
        };
        const fail = (status = 0, isLost = false) => {
          const echo = posts.end(temporaryId);
          // It did arrive, though the service hasn't said so.
          if (echo && (status < 400 || status > 500)) return finish(echo);
          if (echo) history.insert(roomId, echo);
          setSendState(roomId, temporaryId, 'failed');
          if (!isLost) return;
          posts.lose(temporaryId, post);
          dropArrived(roomId, self.messageDetailChatList[roomId] ?? []);
        };
        const send: Send<ChatMessage> = (config) =>
          postChatroomsRoomidMessages(roomId, body, config);
        const response = await sends.run(send, {
          name: 'postChatroomsRoomidMessages',
          key: `${roomId}/${temporaryId}`,
          isSecret: true,
          // The bubble comes first: a phone puts a request together about as slowly as it draws.
          first: () => new Promise((resolve) => setTimeout(resolve, 0)),
          prepare: () => {
            posts.begin(temporaryId, post);
            setSendState(roomId, temporaryId, 'posting');
          },
          apply: (message) => {
            const echo = posts.end(temporaryId, message);
            finish(message);
            if (!echo) expectEcho(message.id);
            // The same words from this user's other phone.
            if (echo) history.insert(roomId, echo);
          },
          onError: (error) => {
            const status = errorStatus(error);
            // Above 500 it is a proxy that speaks, and knows no more.
            fail(status, (!status || status > 500) && !isCanceled(error));
          },
        });
        // Answered, but not with the message.
        if (response && response.status !== 200) sisters(self).change(() => fail(response.status));
        return response;
      },
      /** Looks whether a message without an answer has arrived. Fails when nobody can tell. */
      async findLostPost(roomId: Id, temporaryId: string): Promise<void> {
        if (!posts.isLost(temporaryId)) return;
        const { data } = await getChatsChatroomsRoomidMessages(roomId, {
          params: { page_size: PAGE_SIZE },
        });
        sisters(self).change(() => dropArrived(roomId, resultsOf(data)));
      },
      changeSendingChats: changeSending,
      setSendState,
      /** Of one room, or of all. */
      postChatroomsRoomidMessagesAsyncCancel: (roomId: Id = '') =>
        sends.cancel((key) => roomId === '' || String(key).startsWith(`${roomId}/`)),

      // Deleting and pinning.

      deleteChatChatroomsRoomidMessagesMessageidAsync: (roomId: Id, messageId: number): Answer =>
        deletions.run(
          (config) => deleteChatChatroomsRoomidMessagesMessageid(roomId, messageId, config),
          { name: 'deleteChatChatroomsRoomidMessagesMessageid' },
        ),
      deleteChatChatroomsRoomidMessagesMessageidAsyncCancel: () => deletions.cancel(),
      postRoomsRoomidMessagesMessageidPinAsync: (
        roomId: Id,
        messageId: number,
        crewId: number,
        crewChatId: number,
      ): Answer =>
        pins.run((config) => postRoomsRoomidMessagesMessageidPin(roomId, messageId, config), {
          name: 'postRoomsRoomidMessagesMessageidPin',
          apply: () => history.pin(roomId, messageId, true),
          afterwards: [
            () =>
              trackEvent('pinned_message', {
                crew_id: crewId,
                room_id: crewChatId,
                chat_id: messageId,
              }),
          ],
        }),
      deleteRoomsRoomidMessagesMessageidPinAsync: (roomId: Id, messageId: number): Answer =>
        pins.run((config) => deleteRoomsRoomidMessagesMessageidPin(roomId, messageId, config), {
          name: 'deleteRoomsRoomidMessagesMessageidPin',
          apply: () => history.pin(roomId, messageId, false),
        }),
      requestRoomsRoomidMessagesMessageidPinAsyncCancel: () => pins.cancel(),

      // The socket.

      setWebSocketReadyState(state: number) {
        if (state !== 1) history.noteGap(Object.keys(self.messageDetailChatList));
        self.webSocketReadyState = state;
      },
      sendWebSocketMessage(frame: ClientFrame) {
        try {
          webSocket()?.send(JSON.stringify(frame));
        } catch {
          // Frames may hold the access token.
          logError('sendWebSocketMessage Error', frame.type);
        }
      },

      clearAllMessageRequest,
      emptyMessageStore() {
        clearAllMessageRequest();
        posts.clear();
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
  .actions((self) => {
    const outbox = createOutbox({
      chats: (roomId) => self.messageDetailSendingChatList[roomId] ?? [],
      setState: (chat, state) => self.setSendState(chat.room_id, chat.id, state),
      post: ({ id, room_id, localImages, localMedias }, body) => {
        const local = localImages ? { localImages } : localMedias && { localMedias };
        return self.postChatroomsRoomidMessagesAsync(room_id, body, id, local);
      },
    });
    return {
      afterAttach: () => listenInStore(self, { product: self.updateRoomProduct }),
      /** Shows a message as pending, and sends it. */
      addSendingChat(chat: SendingChat): void {
        self.changeSendingChats(chat.room_id, (chats) => [chat, ...chats]);
        outbox.go(chat.room_id);
      },
      async resendChat(roomId: Id, temporaryId: string): Promise<void> {
        outbox.drop(temporaryId);
        self.setSendState(roomId, temporaryId, 'posting');
        try {
          await self.findLostPost(roomId, temporaryId);
          self.setSendState(roomId, temporaryId, 'waiting');
        } catch {
          self.setSendState(roomId, temporaryId, 'failed');
        }
        outbox.go(roomId);
      },
      removeSendingChat(roomId: Id, temporaryId: string): void {
        self.changeSendingChats(roomId, (chats) => removeById(chats, temporaryId));
        outbox.drop(temporaryId);
        outbox.go(roomId);
      },
      initializeMessageStore(): void {
        self.emptyMessageStore();
        outbox.clear();
      },
    };
  });
