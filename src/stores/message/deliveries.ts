import { getChatsChatroomsRoomidMessages, postChatroomsRoomidMessages } from '@/api/chats';
import type { Id } from '@/api/endpoint';
import { isOutcomeUnknown } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import type { ChatMessage, ChatMessageBody } from '@/records';
import { mergeById, removeById, removeWhere } from '../merge';
import { pageAt, resultsOf } from '../paged';
import type { Answer, RequestFamily } from '../requests';
import type { LocalMedia, SendingChat, SendState, ShownMessage } from './messages';
import { createOutbox } from './outbox';
import { createPosts } from './posts';

type Pending = readonly SendingChat[];

type Surroundings = {
  /** What is on its way in a room, the newest first. */
  pending: (roomId: Id) => Pending;
  setPending: (roomId: Id, chats: Pending) => void;
  /** What was said in a room; nothing while it isn't loaded. */
  said: (roomId: Id) => readonly ShownMessage[] | undefined;
  /** Puts a message among what was said, unless it stands there already. */
  show: (roomId: Id, message: ShownMessage) => void;
  /** The last message of a room that anything has told of. */
  newestOf: (roomId: Id) => number;
  requests: RequestFamily;
  isLive: () => boolean;
  /** An own message that the socket should have brought by now, or will soon; -1 for none. */
  setUnheard: (messageId: number) => void;
};

/**
 * What becomes of a message that was sent. It stands below what was said until the service has taken
 * it. Refused, it waits to be sent again or dropped. Without a clear answer it may have arrived all the
 * same: then the socket, a page or a look at the room tells, and it is never sent twice.
 */
export function createDeliveries(surroundings: Surroundings) {
  const { pending, setPending, said, show, newestOf, requests, isLive, setUnheard } = surroundings;
  const posts = createPosts();
  /** Own messages that the socket has yet to bring. */
  const unheard = new Set<number>();
  /** How often the socket was closed: what is said meanwhile it never brings. */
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
  const tellUnheard = () => setUnheard([...unheard][0] ?? -1);

  const outbox = createOutbox({
    chats: pending,
    setState: (chat, state) => setState(chat.room_id, chat.id, state),
    post: ({ id, room_id, localImages, localMedias }, body) => {
      const local = localImages ? { localImages } : localMedias && { localMedias };
      return post(room_id, body, id, local);
    },
  });

  /** These messages are there: those that nobody had answered for are among them, or not. */
  function claim(roomId: Id, messages: readonly ChatMessage[]): void {
    for (const { id, message } of posts.found(roomId, messages)) {
      drop(roomId, id);
      show(roomId, message);
    }
  }

  async function post(
    roomId: Id,
    body: ChatMessageBody,
    temporaryId: string,
    local: LocalMedia = {},
  ): Answer<ChatMessage> {
    const sent = { roomId, body, after: newestOf(roomId) };
    const gapsBefore = isLive() ? gaps : -1;
    const arrive = (message: ChatMessage) => {
      if (said(roomId)) drop(roomId, temporaryId);
      else setState(roomId, temporaryId, 'taken');
      show(roomId, { ...local, ...message });
    };
    const fail = (isOpen: boolean) => {
      const echo = posts.end(temporaryId);
      // It did arrive, though the service hasn't said so.
      if (echo && isOpen) return arrive(echo);
      // The same words from this user's other phone.
      if (echo) show(roomId, echo);
      setState(roomId, temporaryId, 'failed');
      if (!isOpen) return;
      posts.lose(temporaryId, sent);
      claim(roomId, said(roomId) ?? []);
    };
    const response = await requests.run(
      (config) => postChatroomsRoomidMessages(roomId, body, config),
      {
        name: 'postChatroomsRoomidMessages',
        key: keyOf(roomId, temporaryId),
        isSecret: true,
        // The bubble comes first: a phone puts a request together about as slowly as it draws.
        first: () => new Promise((resolve) => setTimeout(resolve, 0)),
        prepare: () => {
          posts.begin(temporaryId, sent);
          setState(roomId, temporaryId, 'posting');
        },
        apply: (message) => {
          const echo = posts.end(temporaryId, message);
          arrive(message);
          if (echo) show(roomId, echo);
          else if (gaps === gapsBefore) unheard.add(message.id);
          tellUnheard();
        },
        onError: (error) => fail(isOutcomeUnknown(error)),
      },
    );
    // Answered, but not with the message.
    if (response && response.status !== 200) fail(true);
    return response;
  }

  /** Looks whether a message has arrived without an answer. Fails when nobody can tell. */
  async function lookFor(roomId: Id, temporaryId: string, cursor = ''): Promise<void> {
    const after = posts.lostAfter(temporaryId);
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
    if (answer?.status !== 200) throw new Error('The room tells nothing');
    const { results, next } = answer.data;
    const reachesBack = (results.at(-1)?.id ?? 0) <= after;
    if (next && !reachesBack) await lookFor(roomId, temporaryId, next);
  }

  return {
    /** For a new pending message: the time, but never the same one twice. */
    newId(): string {
      lastTemporaryId = Math.max(Date.now(), lastTemporaryId + 1);
      return `temp_${lastTemporaryId}`;
    },
    /** Shows a message as pending, and sends it. */
    add(chat: SendingChat): void {
      change(chat.room_id, (chats) => [chat, ...chats]);
      outbox.go(chat.room_id);
    },
    async again(roomId: Id, temporaryId: string): Promise<void> {
      outbox.drop(temporaryId);
      let state: SendState = 'waiting';
      if (posts.lostAfter(temporaryId) !== undefined) {
        // What was written after it still waits for it.
        setState(roomId, temporaryId, 'posting');
        state = await lookFor(roomId, temporaryId).then(
          () => 'waiting',
          () => 'failed',
        );
      }
      setState(roomId, temporaryId, state);
      outbox.go(roomId);
    },
    remove(roomId: Id, temporaryId: string): void {
      drop(roomId, temporaryId);
      posts.end(temporaryId);
      outbox.drop(temporaryId);
      outbox.go(roomId);
    },
    post,
    /** Of one room, or of all. */
    cancel: (roomId: Id = '') =>
      requests.cancel((key) => roomId === '' || String(key).startsWith(keyOf(roomId, ''))),
    /** What was said in a room is shown anew, with all that the service has taken. */
    settle(roomId: Id, messages: readonly ChatMessage[]): void {
      change(roomId, (chats) => removeWhere(chats, ({ state }) => state === 'taken'));
      claim(roomId, messages);
    },
    /** A message from the socket. */
    hear(roomId: Id, message: ChatMessage): void {
      if (unheard.delete(message.id)) tellUnheard();
      // It comes again as the answer to its sending, with the pictures from the phone.
      if (posts.holds(roomId, message)) return;
      claim(roomId, [message]);
      show(roomId, message);
    },
    /** The socket has closed. */
    noteGap(): void {
      gaps += 1;
      unheard.clear();
      tellUnheard();
    },
    clear(): void {
      requests.cancel();
      posts.clear();
      unheard.clear();
      outbox.clear();
    },
  };
}

const keyOf = (roomId: Id, temporaryId: string) => `${roomId}/${temporaryId}`;
