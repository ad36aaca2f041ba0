import type { Id } from '@/api/endpoint';
import type { ChatMessage, ChatMessageBody } from '@/records';
import { sameId } from '../merge';

type Post = {
  roomId: Id;
  body: ChatMessageBody;
  /** The newest message id before the post; its own will be higher. */
  after: number;
  /** The response was lost, so it is unknown whether the message has arrived. */
  isLost?: boolean;
  echo?: ChatMessage;
};

/**
 * Recognises own messages. Each one can arrive several times: as the response to its request, over
 * the socket and in pages, in any order.
 */
export function createPosts() {
  const posts = new Map<string, Post>();
  /** Ids of messages that came as responses. */
  const answered = new Set<number>();

  const matches = (post: Post, roomId: Id, message: ChatMessage) =>
    sameId(post.roomId, roomId) &&
    message.id > post.after &&
    !answered.has(message.id) &&
    sameId(message.user?.id, post.body.user_id) &&
    message.type === post.body.message_type &&
    message.message === post.body.message &&
    mediaId(message) === mediaId(post.body);

  return {
    begin: (id: string, post: Post) => posts.set(id, post),
    /**
     * Whether a message may be the echo of a running request. It is then held back until the
     * response has arrived.
     */
    holdsEcho(roomId: Id, message: ChatMessage): boolean {
      for (const post of posts.values()) {
        if (post.isLost || post.echo || !matches(post, roomId, message)) continue;
        post.echo = message;
        return true;
      }
      return false;
    },
    /**
     * Call it with the response, or without one after a refusal. Returns the echo that was held
     * back, if any.
     */
    end(id: string, answer?: ChatMessage): ChatMessage | undefined {
      const echo = posts.get(id)?.echo;
      posts.delete(id);
      const own = answer ?? echo;
      if (own) answered.add(own.id);
      return echo;
    },
    /** For a lost post, the newest message id before it; undefined for others. */
    lostAfter(id: string): number | undefined {
      const post = posts.get(id);
      return post?.isLost ? post.after : undefined;
    },
    lose: (id: string, post: Post) => posts.set(id, { ...post, isLost: true }),
    /** Finds lost posts among these messages, which proves that they have arrived. */
    found(roomId: Id, messages: readonly ChatMessage[]): { id: string; message: ChatMessage }[] {
      const arrived: { id: string; message: ChatMessage }[] = [];
      for (const [id, post] of posts) {
        const message = post.isLost && messages.findLast((each) => matches(post, roomId, each));
        if (!message) continue;
        answered.add(message.id);
        posts.delete(id);
        arrived.push({ id, message });
      }
      return arrived;
    },
    clear(): void {
      posts.clear();
      answered.clear();
    },
  };
}

/** Photo messages all have the same text, so they are told apart by their media. */
const mediaId = ({ images, medias }: Pick<ChatMessage | ChatMessageBody, 'images' | 'medias'>) =>
  images?.[0]?.id ?? medias?.[0]?.video?.id;
