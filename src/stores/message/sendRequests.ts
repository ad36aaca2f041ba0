import type { Id } from '@/api/endpoint';
import type { ChatMessage, ChatMessageBody } from '@/records';
import { sameId } from '../merge';

type SendRequest = {
  roomId: Id;
  body: ChatMessageBody;
  /** The newest message id before the request; its own will be higher. */
  after: number;
  /** The response was lost, so it is unknown whether the message has arrived. */
  isLost?: boolean;
  echo?: ChatMessage;
};

/**
 * Recognises own messages. Each one can arrive several times: as the response to its request, over
 * the socket and in pages, in any order.
 */
export function createSendRequests() {
  const requests = new Map<string, SendRequest>();
  /** Ids of messages that came as responses. */
  const answered = new Set<number>();

  const matches = (request: SendRequest, roomId: Id, message: ChatMessage) =>
    sameId(request.roomId, roomId) &&
    message.id > request.after &&
    !answered.has(message.id) &&
    sameId(message.user?.id, request.body.user_id) &&
    message.type === request.body.message_type &&
    message.message === request.body.message &&
    mediaId(message) === mediaId(request.body);

  return {
    begin: (id: string, request: SendRequest) => requests.set(id, request),
    /**
     * Whether a message may be the echo of a running request. It is then held back until the
     * response has arrived.
     */
    holdsEcho(roomId: Id, message: ChatMessage): boolean {
      for (const request of requests.values()) {
        if (request.isLost || request.echo || !matches(request, roomId, message)) continue;
        request.echo = message;
        return true;
      }
      return false;
    },
    /**
     * Call it with the response, or without one after a refusal. Returns the echo that was held
     * back, if any.
     */
    end(id: string, answer?: ChatMessage): ChatMessage | undefined {
      const echo = requests.get(id)?.echo;
      requests.delete(id);
      const own = answer ?? echo;
      if (own) answered.add(own.id);
      return echo;
    },
    /** For a lost request, the newest message id before it; undefined for others. */
    lostAfter(id: string): number | undefined {
      const request = requests.get(id);
      return request?.isLost ? request.after : undefined;
    },
    lose: (id: string, request: SendRequest) => requests.set(id, { ...request, isLost: true }),
    /** Finds lost requests among these messages, which proves that they have arrived. */
    found(roomId: Id, messages: readonly ChatMessage[]): { id: string; message: ChatMessage }[] {
      const arrived: { id: string; message: ChatMessage }[] = [];
      for (const [id, request] of requests) {
        const message =
          request.isLost && messages.findLast((each) => matches(request, roomId, each));
        if (!message) continue;
        answered.add(message.id);
        requests.delete(id);
        arrived.push({ id, message });
      }
      return arrived;
    },
    clear(): void {
      requests.clear();
      answered.clear();
    },
  };
}

/** Photo messages all have the same text, so they are told apart by their media. */
const mediaId = ({ images, medias }: Pick<ChatMessage | ChatMessageBody, 'images' | 'medias'>) =>
  images?.[0]?.id ?? medias?.[0]?.video?.id;
