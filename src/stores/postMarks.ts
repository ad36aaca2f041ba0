import type { IAnyStateTreeNode } from 'mobx-state-tree';
import type { FeedData } from '@/records';
import { countOwn } from './countOwn';
import { likeOf, postIdentity } from './merge';
import { publish } from './recordEvents';
import type { Answer, RequestFamily, Send } from './requests';
import { rootOf } from './rootOf';

/**
 * Likes and bookmarks: the fields of the post that each changes, and the user's own counter and
 * list for it.
 */
const marks = {
  like: {
    flag: 'is_like',
    counter: 'liked_board_count',
    leaveOwn: 'removeLikeFeedList',
    change: likeOf,
  },
  bookmark: {
    flag: 'is_interest',
    counter: 'interested_board_count',
    leaveOwn: 'removeBookmarkFeedList',
    change: (_: FeedData, is_interest: boolean) => ({ is_interest }),
  },
} as const;

export type PostMark = keyof typeof marks;

export const hasMark = (post: FeedData, mark: PostMark) => Boolean(post[marks[mark].flag]);

/** The post with or without the mark. Safe to apply to a record that already includes it. */
export const withMark = (post: FeedData, mark: PostMark, isOn: boolean): FeedData =>
  hasMark(post, mark) === isOn ? post : { ...post, ...marks[mark].change(post, isOn) };

type MarkRequest = {
  family: RequestFamily;
  mark: PostMark;
  isOn: boolean;
  /** In the form of community lists. */
  post: FeedData;
  send: Send<unknown>;
  /** The response status of a success. */
  expects: number;
  track?: () => void;
};

/** Sends a like or bookmark of a post, or takes it back. */
export function markPost(
  self: IAnyStateTreeNode,
  { family, mark, isOn, post, send, expects, track }: MarkRequest,
): Promise<Answer> {
  const { FeedStore, UserStore } = rootOf(self);
  const { counter, leaveOwn, change } = marks[mark];
  const { prepare, count } = countOwn(self, counter, isOn);
  const place: [id: number, crewId?: number] =
    post.type === 2 ? [post.crew_board_id ?? post.id, post.crew?.id] : [post.id];
  return family.run(send, {
    expects,
    prepare,
    afterwards: [
      () => isOn && mark === 'bookmark' && publish(self, ({ bookmarked }) => bookmarked?.(post)),
      () => FeedStore.updateFeedListItem({ ...postIdentity(post), ...change(post, isOn) }),
      () => !isOn && UserStore[leaveOwn](...place),
      count,
      () => isOn && track?.(),
    ],
  });
}
