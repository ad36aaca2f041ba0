import { getChatsChatroomsRoomidMessages, postChatroomsRoomidMessages } from '@/api/chats';
import type { Id } from '@/api/endpoint';
import { isOutcomeUnknown } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { uploadMedia } from '@/api/uploads';
import type { ChatMessage, ChatMessageBody, UploadedMedias } from '@/records';
import { changeWhere, mergeById, removeById, removeWhere } from '../merge';
import { pageAt, resultsOf } from '../paged';
import type { Answer, RequestFamily } from '../requests';
import type { createHistory } from './history';
import type { LocalMedia, SendingChat, SendState, ShownMessage } from './messages';
import { bodyOf, hasSameMedia, isEchoOf, nextToSend, type SentMessage } from './sending';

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

/** What a message on its way has besides the state that its row shows. */
type Delivery = {
  /** Of its photos or video. `medias` are the uploaded ones, once it has ended. */
  upload?: { cancel?: () => void; medias?: UploadedMedias };
  request?: SentMessage & {
    /** The response was lost, so it is unknown whether the message has arrived. */
    isLost?: boolean;
    /** Its event from the socket, held back until the response has arrived. */
    echo?: ChatMessage;
  };
};

/**
 * Owns each sent message until it is delivered, whether or not its room is open: uploads its files,
 * posts it when its turn has come, and recognises it in whatever arrives. It is shown as pending,
 * below the delivered ones, until the service has accepted it. If refused, it can be sent again or
 * dropped. If its response was lost, the socket, a page or a check of the room tells whether it has
 * arrived, so that it is never sent twice.
 */
export function createDeliveries(environment: Environment) {
  const { pending, setPending, history, listedId, requests, isLive, setAwaitedEcho } = environment;
  const deliveries = new Map<string, Delivery>();
  /** Ids of own messages that were recognised. Each can arrive again, by the socket or in a page. */
  const recognised = new Set<number>();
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
  /** An accepted message stays accepted, so that it is never sent again. */
  const setState = (roomId: Id, id: string, state: SendState) =>
    change(roomId, (chats) =>
      changeWhere(
        chats,
        (chat) => chat.id === id && chat.state !== 'accepted',
        (chat) => ({ ...chat, state }),
      ),
    );
  const drop = (roomId: Id, id: string) => change(roomId, (chats) => removeById(chats, id));
  const reportAwaitedEcho = () => setAwaitedEcho([...awaitedEchoes][0] ?? -1);
  const note = (id: string, changed: Delivery) => {
    const delivery = { ...deliveries.get(id), ...changed };
    if (delivery.upload || delivery.request) deliveries.set(id, delivery);
    else deliveries.delete(id);
  };

  /** Starts every message of the room whose turn has come. */
  function sendNext(roomId: Id): void {
    const mediasOf = ({ id }: SendingChat) => deliveries.get(id)?.upload?.medias;
    const next = nextToSend(pending(roomId), (chat) => mediasOf(chat) !== undefined);
    for (const chat of next.uploads) upload(chat);
    for (const chat of next.posts) send(chat, mediasOf(chat));
  }

  function upload(chat: SendingChat): void {
    const { id, room_id, localImages, localMedias } = chat;
    const run: Delivery['upload'] = {};
    note(id, { upload: run });
    setState(room_id, id, 'uploading');
    // Ignore uploads that were cancelled or replaced.
    const ifCurrent = (step: () => void) => {
      if (deliveries.get(id)?.upload !== run) return;
      step();
      sendNext(room_id);
    };
    uploadMedia(
      localImages ?? localMedias ?? [],
      undefined,
      (medias) =>
        ifCurrent(() => {
          run.medias = medias ?? { images: [], videos: [] };
        }),
      () =>
        ifCurrent(() => {
          note(id, { upload: undefined });
          setState(room_id, id, 'failed');
        }),
      (cancel) => {
        run.cancel = cancel;
      },
    );
  }

  function cancelUpload(id: string): void {
    const cancel = deliveries.get(id)?.upload?.cancel;
    note(id, { upload: undefined });
    cancel?.();
  }

  async function send(chat: SendingChat, medias?: UploadedMedias): Promise<void> {
    const { id, room_id, localImages, localMedias } = chat;
    const local = localImages ? { localImages } : localMedias && { localMedias };
    setState(room_id, id, 'posting');
    await post(room_id, bodyOf(chat, medias), id, local).catch(() => undefined);
    note(id, { upload: undefined });
    sendNext(room_id);
  }

  /** The message's request has ended, with or without a response. Returns the echo, if it came first. */
  function endRequest(id: string, answer?: ChatMessage): ChatMessage | undefined {
    const echo = deliveries.get(id)?.request?.echo;
    note(id, { request: undefined });
    const own = answer ?? echo;
    if (own) recognised.add(own.id);
    return echo;
  }

  const countRequests = (matches: (sent: SentMessage) => boolean) =>
    [...deliveries.values()].filter(({ request }) => request && matches(request)).length;

  /** In messages, the service may give pictures other ids than at their upload. */
  const isEcho = (sent: SentMessage, roomId: Id, message: ChatMessage) =>
    !recognised.has(message.id) &&
    isEchoOf(sent, roomId, message) &&
    (hasSameMedia(sent.body, message) ||
      countRequests(({ body }) => hasSameMedia(body, message)) === 0);

  /**
   * Finds a sent message among these. Photos with other ids than at their upload are taken in order,
   * but only if all have arrived: otherwise it is unknown which one is missing.
   */
  function findEcho(sent: SentMessage, roomId: Id, messages: readonly ChatMessage[]) {
    const found = messages.filter((each) => isEcho(sent, roomId, each));
    const oldest = found.at(-1);
    const exact = found.findLast((each) => hasSameMedia(sent.body, each));
    if (exact || !oldest) return exact;
    return found.length < countRequests((each) => isEchoOf(each, roomId, oldest))
      ? undefined
      : oldest;
  }

  /** Replaces a pending message by the delivered one, as soon as the room shows that. */
  function arrive(roomId: Id, id: string, message: ShownMessage): void {
    const messageId = message.id;
    change(roomId, (chats) => mergeById(chats, { id, state: 'accepted', messageId }));
    history.insert(roomId, message);
    dropShown(roomId);
  }

  const dropShown = (roomId: Id) =>
    change(roomId, (chats) =>
      removeWhere(
        chats,
        ({ messageId }) => messageId !== undefined && history.hasHandled(roomId, messageId),
      ),
    );

  /**
   * Whether a message may be the echo of a running request. It is then held back until the response
   * has arrived.
   */
  function holdsEcho(roomId: Id, message: ChatMessage): boolean {
    for (const { request } of deliveries.values()) {
      if (!request || request.isLost || request.echo || !isEcho(request, roomId, message)) continue;
      request.echo = message;
      return true;
    }
    return false;
  }

  /** Finds messages whose response was lost among these, which proves that they have arrived. */
  function claim(roomId: Id, messages: readonly ChatMessage[]): void {
    for (const [id, { request }] of deliveries) {
      const message = request?.isLost && findEcho(request, roomId, messages);
      if (!message) continue;
      endRequest(id, message);
      arrive(roomId, id, message);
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
    const fail = (isOpen: boolean) => {
      const echo = endRequest(temporaryId);
      // Delivered, although the response was lost.
      if (echo && isOpen) return arrive(roomId, temporaryId, { ...local, ...echo });
      // The same text, sent from the user's other phone.
      if (echo) history.insert(roomId, echo);
      setState(roomId, temporaryId, 'failed');
      if (!isOpen) return;
      note(temporaryId, { request: { ...sent, isLost: true } });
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
          note(temporaryId, { request: { ...sent } });
          setState(roomId, temporaryId, 'posting');
        },
        apply: (message) => {
          const echo = endRequest(temporaryId, message);
          arrive(roomId, temporaryId, { ...local, ...message });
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
    const { request } = deliveries.get(temporaryId) ?? {};
    if (!request?.isLost) return;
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
    const { next } = answer.data;
    const reachesBack = (resultsOf(answer.data).at(-1)?.id ?? 0) <= request.after;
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
      sendNext(chat.room_id);
    },
    async resend(roomId: Id, temporaryId: string): Promise<void> {
      cancelUpload(temporaryId);
      let state: SendState = 'waiting';
      if (deliveries.get(temporaryId)?.request?.isLost) {
        // Later messages keep waiting for it.
        setState(roomId, temporaryId, 'posting');
        state = await lookFor(roomId, temporaryId).then(
          () => 'waiting',
          () => 'failed',
        );
      }
      setState(roomId, temporaryId, state);
      sendNext(roomId);
    },
    remove(roomId: Id, temporaryId: string): void {
      drop(roomId, temporaryId);
      endRequest(temporaryId);
      cancelUpload(temporaryId);
      sendNext(roomId);
    },
    post,
    /** Cancels the messages of one room, or of all. */
    cancel: (roomId: Id = '') =>
      requests.cancel((key) => roomId === '' || String(key).startsWith(keyOf(roomId, ''))),
    /**
     * Call it after a load. With `hasNewest`, the room's messages include all that the service has
     * accepted.
     */
    settle(roomId: Id, hasNewest: boolean): void {
      const messages = history.messagesOf(roomId);
      if (!messages) return;
      if (hasNewest)
        change(roomId, (chats) => removeWhere(chats, ({ state }) => state === 'accepted'));
      else dropShown(roomId);
      claim(roomId, messages);
    },
    dropShown,
    /** Handles a message from the socket. */
    receive(roomId: Id, message: ChatMessage): void {
      if (awaitedEchoes.delete(message.id)) reportAwaitedEcho();
      // The response to its request will add it, with the local pictures.
      if (holdsEcho(roomId, message)) return;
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
      for (const id of deliveries.keys()) cancelUpload(id);
      deliveries.clear();
      recognised.clear();
      awaitedEchoes.clear();
    },
  };
}

const keyOf = (roomId: Id, temporaryId: string) => `${roomId}/${temporaryId}`;
