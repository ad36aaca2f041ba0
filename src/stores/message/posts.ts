import type { Id } from '@/api/endpoint';
import type { ChatMessage, ChatMessageBody } from '@/records';
import { sameId } from '../merge';

type Post = {
  roomId: Id;
  body: ChatMessageBody;
  /** The newest message known before it: its own number will be higher. */
  after: number;
  /** It ended without an answer, so nobody knows whether it has arrived. */
  isLost?: boolean;
  echo?: ChatMessage;
};

/**
 * What this phone posts also comes over the socket and in pages: before the answer, after it, or in
 * its place when the answer is lost. Here the two are recognised as one.
 */
export function createPosts() {
  const posts = new Map<string, Post>();
  /** Messages that are known to be answers to a post. */
  const answered = new Set<number>();

  const isOf = (post: Post, roomId: Id, message: ChatMessage) =>
    sameId(post.roomId, roomId) &&
    message.id > post.after &&
    !answered.has(message.id) &&
    sameId(message.user?.id, post.body.user_id) &&
    message.type === post.body.message_type &&
    message.message === post.body.message &&
    mediaId(message) === mediaId(post.body);

  return {
    begin: (id: string, post: Post) => posts.set(id, post),
    /** Whether a message has to wait for the answer of a post that runs. */
    holds(roomId: Id, message: ChatMessage): boolean {
      for (const post of posts.values()) {
        if (post.isLost || post.echo || !isOf(post, roomId, message)) continue;
        post.echo = message;
        return true;
      }
      return false;
    },
    /** The answer has come, or a refusal. Returns what was held back meanwhile. */
    end(id: string, answer?: ChatMessage): ChatMessage | undefined {
      const echo = posts.get(id)?.echo;
      posts.delete(id);
      const own = answer ?? echo;
      if (own) answered.add(own.id);
      return echo;
    },
    /** The newest message that was known before a lost one; nothing when it isn't lost. */
    lostAfter(id: string): number | undefined {
      const post = posts.get(id);
      return post?.isLost ? post.after : undefined;
    },
    lose: (id: string, post: Post) => posts.set(id, { ...post, isLost: true }),
    /** Which of the lost ones are among these messages, so that they did arrive. */
    found(roomId: Id, messages: readonly ChatMessage[]): { id: string; message: ChatMessage }[] {
      const arrived: { id: string; message: ChatMessage }[] = [];
      for (const [id, post] of posts) {
        const message = post.isLost && messages.findLast((each) => isOf(post, roomId, each));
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

/** Photos of different messages come with the same words. */
const mediaId = ({ images, medias }: Pick<ChatMessage | ChatMessageBody, 'images' | 'medias'>) =>
  images?.[0]?.id ?? medias?.[0]?.video?.id;
