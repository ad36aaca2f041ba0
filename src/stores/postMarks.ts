import type { IAnyStateTreeNode } from 'mobx-state-tree';
import type { FeedData } from '@/records';
import { countOwn } from './countOwn';
import { likeOf, namesOf } from './merge';
import type { Answer, RequestFamily, Send } from './requests';
import { rootOf } from './rootOf';

/** How the user keeps a post: what changes of it, and what counts it and lists it as the user's own. */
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

/** A post once it has the mark, or no longer. It may know that already. */
export const withMark = (post: FeedData, mark: PostMark, isOn: boolean): FeedData =>
  hasMark(post, mark) === isOn ? post : { ...post, ...marks[mark].change(post, isOn) };

type MarkRequest = {
  family: RequestFamily;
  mark: PostMark;
  isOn: boolean;
  /** As the lists of the community know it. */
  post: FeedData;
  send: Send<unknown>;
  /** The status that says that it was done. */
  expects: number;
  track?: () => void;
};

/** Likes or bookmarks a post of the community or of a crew, or takes that back. */
export function markPost(
  self: IAnyStateTreeNode,
  { family, mark, isOn, post, send, expects, track }: MarkRequest,
): Answer {
  const { FeedStore, UserStore } = rootOf(self);
  const { counter, leaveOwn, change } = marks[mark];
  const { prepare, count } = countOwn(self, counter, isOn);
  const place: [id: number, crewId?: number] =
    post.type === 2 ? [post.crew_board_id ?? post.id, post.crew?.id] : [post.id];
  return family.run(send, {
    expects,
    prepare,
    afterwards: [
      () => isOn && mark === 'bookmark' && UserStore.addBookmarkFeedList(post),
      () => FeedStore.updateFeedListItem({ ...namesOf(post), ...change(post, isOn) }),
      () => !isOn && UserStore[leaveOwn](...place),
      count,
      () => isOn && track?.(),
    ],
  });
}
