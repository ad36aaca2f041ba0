import { getChatsChatroomsRoomidMessages, postChatroomsRoomidMessages } from '@/api/chats';
import type { Id } from '@/api/endpoint';
import { isOutcomeUnknown } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import type { ChatMessage, ChatMessageBody } from '@/records';
import { mergeById, removeById, removeWhere } from '../merge';
import { pageAt, resultsOf } from '../paged';
import type { Answer, RequestFamily } from '../requests';
import type { createHistory } from './history';
import type { LocalMedia, SendingChat, SendState } from './messages';
import { createOutbox } from './outbox';
import { createSendRequests } from './sendRequests';

type Pending = readonly SendingChat[];

type Environment = {
  /** Messages of a room that are being sent, newest first. */
  pending: (roomId: Id) => Pending;
  setPending: (roomId: Id, chats: Pending) => void;
  /** The delivered messages. */
  history: ReturnType<typeof createHistory>;
  /** The newest message id in the list of rooms, which also knows rooms that aren't loaded. */
  listedId: (roomId: Id) => number;
  requests: RequestFamily;
  isLive: () => boolean;
  /** Reports an own message whose echo the socket should deliver; -1 for none. */
  setAwaitedEcho: (messageId: number) => void;
};

/**
 * Tracks each sent message until it is delivered. It is shown as pending, below the delivered ones,
 * until the service has accepted it. If refused, it can be sent again or dropped. If its response
 * was lost, the socket, a page or a check of the room tells whether it has arrived, so that it is
 * never sent twice.
 */
export function createDeliveries(environment: Environment) {
  const { pending, setPending, history, listedId, requests, isLive, setAwaitedEcho } = environment;
  const sendRequests = createSendRequests();
  /** Own messages that were accepted, but not echoed by the socket yet. */
  const awaitedEchoes = new Set<number>();
  /** Counts how often the socket was closed: it never echoes messages sent while it was. */
  let gaps = 0;
  let lastTemporaryId = 0;

  const change = (roomId: Id, changed: (chats: Pending) => Pending) => {
    const chats = pending(roomId);
    const next = changed(chats);
    if (next !== chats) setPending(roomId, next);
  };
  const setState = (roomId: Id, id: string, state: SendState) =>
    change(roomId, (chats) => mergeById(chats, { id, state }));
  const drop = (roomId: Id, id: string) => change(roomId, (chats) => removeById(chats, id));
  const reportAwaitedEcho = () => setAwaitedEcho([...awaitedEchoes][0] ?? -1);

  const outbox = createOutbox({
    chats: pending,
    setState: (chat, state) => setState(chat.room_id, chat.id, state),
    post: ({ id, room_id, localImages, localMedias }, body) => {
      const local = localImages ? { localImages } : localMedias && { localMedias };
      return post(room_id, body, id, local);
    },
  });

  /** Matches delivered messages with those whose response was lost. */
  function claim(roomId: Id, messages: readonly ChatMessage[]): void {
    for (const { id, message } of sendRequests.found(roomId, messages)) {
      drop(roomId, id);
      history.insert(roomId, message);
    }
  }

  async function post(
    roomId: Id,
    body: ChatMessageBody,
    temporaryId: string,
    local: LocalMedia = {},
  ): Promise<Answer<ChatMessage>> {
    const sent = { roomId, body, after: Math.max(listedId(roomId), history.newestOf(roomId)) };
    const gapsBefore = isLive() ? gaps : -1;
    const arrive = (message: ChatMessage) => {
      if (history.messagesOf(roomId)) drop(roomId, temporaryId);
      else setState(roomId, temporaryId, 'accepted');
      history.insert(roomId, { ...local, ...message });
    };
    const fail = (isOpen: boolean) => {
      const echo = sendRequests.end(temporaryId);
      // Delivered, although the response was lost.
      if (echo && isOpen) return arrive(echo);
      // The same text, sent from the user's other phone.
      if (echo) history.insert(roomId, echo);
      setState(roomId, temporaryId, 'failed');
      if (!isOpen) return;
      sendRequests.lose(temporaryId, sent);
      claim(roomId, history.messagesOf(roomId) ?? []);
    };
    const response = await requests.run(
      (config) => postChatroomsRoomidMessages(roomId, body, config),
      {
        name: 'postChatroomsRoomidMessages',
        key: keyOf(roomId, temporaryId),
        isSecret: true,
        // Draw the bubble first: preparing the request takes a phone about as long as drawing it.
        first: () => new Promise((resolve) => setTimeout(resolve, 0)),
        prepare: () => {
          sendRequests.begin(temporaryId, sent);
          setState(roomId, temporaryId, 'posting');
        },
        apply: (message) => {
          const echo = sendRequests.end(temporaryId, message);
          arrive(message);
          if (echo) history.insert(roomId, echo);
          else if (gaps === gapsBefore) awaitedEchoes.add(message.id);
          reportAwaitedEcho();
        },
        onError: (error) => fail(isOutcomeUnknown(error)),
      },
    );
    // The response holds no message.
    if (response && response.status !== 200) fail(true);
    return response;
  }

  /**
   * Checks whether a message without a response has arrived. Rejects if that can't be found out.
   */
  async function lookFor(roomId: Id, temporaryId: string, cursor = ''): Promise<void> {
    const after = sendRequests.lostAfter(temporaryId);
    if (after === undefined) return;
    const read = pageAt<ChatMessage>(
      (config) => getChatsChatroomsRoomidMessages(roomId, config),
      { page_size: PAGE_SIZE },
      cursor,
    );
    const answer = await requests.run(read, {
      name: 'getChatsChatroomsRoomidMessages',
      key: keyOf(roomId, temporaryId),
      apply: (page) => claim(roomId, resultsOf(page)),
    });
    if (answer?.status !== 200) throw new Error('The messages could not be loaded');
    const { results, next } = answer.data;
    const reachesBack = (results.at(-1)?.id ?? 0) <= after;
    if (next && !reachesBack) await lookFor(roomId, temporaryId, next);
  }

  return {
    /** An id for a new pending message: the current time, made unique. */
    newId(): string {
      lastTemporaryId = Math.max(Date.now(), lastTemporaryId + 1);
      return `temp_${lastTemporaryId}`;
    },
    /** Shows a message as pending, and sends it. */
    add(chat: SendingChat): void {
      change(chat.room_id, (chats) => [chat, ...chats]);
      outbox.sendNext(chat.room_id);
    },
    async resend(roomId: Id, temporaryId: string): Promise<void> {
      outbox.drop(temporaryId);
      let state: SendState = 'waiting';
      if (sendRequests.lostAfter(temporaryId) !== undefined) {
        // Later messages keep waiting for it.
        setState(roomId, temporaryId, 'posting');
        state = await lookFor(roomId, temporaryId).then(
          () => 'waiting',
          () => 'failed',
        );
      }
      setState(roomId, temporaryId, state);
      outbox.sendNext(roomId);
    },
    remove(roomId: Id, temporaryId: string): void {
      drop(roomId, temporaryId);
      sendRequests.end(temporaryId);
      outbox.drop(temporaryId);
      outbox.sendNext(roomId);
    },
    post,
    /** Cancels the messages of one room, or of all. */
    cancel: (roomId: Id = '') =>
      requests.cancel((key) => roomId === '' || String(key).startsWith(keyOf(roomId, ''))),
    /** Call it after a load: the room's messages include all that the service has accepted. */
    settle(roomId: Id): void {
      const messages = history.messagesOf(roomId);
      if (!messages) return;
      change(roomId, (chats) => removeWhere(chats, ({ state }) => state === 'accepted'));
      claim(roomId, messages);
    },
    /** Handles a message from the socket. */
    receive(roomId: Id, message: ChatMessage): void {
      if (awaitedEchoes.delete(message.id)) reportAwaitedEcho();
      // The response to its request will add it, with the local pictures.
      if (sendRequests.holdsEcho(roomId, message)) return;
      claim(roomId, [message]);
      history.insert(roomId, message);
    },
    /** Call it when the socket has closed. */
    markGap(): void {
      gaps += 1;
      awaitedEchoes.clear();
      reportAwaitedEcho();
    },
    clear(): void {
      requests.cancel();
      sendRequests.clear();
      awaitedEchoes.clear();
      outbox.clear();
    },
  };
}

const keyOf = (roomId: Id, temporaryId: string) => `${roomId}/${temporaryId}`;
