import { SCREEN_MY_PROFILE_FEED } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import type { FeedData } from '@/records';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** What sets each mark and what takes it back, for posts of the community and of crews. */
const marks = {
  like: {
    flag: 'is_like',
    community: ['postBoardsBoardidLikeAsync', 'deleteBoardsBoardidLikeAsync'],
    crew: ['postCrewsCrewidBoardsBoardidLikeAsync', 'deleteCrewsCrewidBoardsBoardidLikeAsync'],
  },
  bookmark: {
    flag: 'is_interest',
    community: ['postBoardsBoardidInterestAsync', 'deleteBoardsBoardidInterestAsync'],
    crew: [
      'postCrewsCrewidBoardsBoardidInterestAsync',
      'deleteCrewsCrewidBoardsBoardidInterestAsync',
    ],
  },
} as const;

export type PostMark = keyof typeof marks;

export const hasMark = (post: FeedData, mark: PostMark) => Boolean(post[marks[mark].flag]);

export type PostMarkOptions = {
  /** Of the page that shows a crew's post; in other lists the post names its crew itself. */
  crewId?: number;
  /** The toast leads to the bookmarked posts, unless they are what is shown. */
  isAmongBookmarks?: boolean;
};

/** Likes or bookmarks a post, or takes that back. Every list that holds the post hears of it. */
export function usePostMark(mark: PostMark, options: PostMarkOptions = {}) {
  const { FeedStore, CrewStore } = useStore();
  const toast = useToast();
  const { flag, community, crew } = marks[mark];

  const send = (post: FeedData) => {
    const step = post[flag] ? 1 : 0;
    if (post.type === 1) return FeedStore[community[step]](post);
    const crewId = post.crew?.id ?? options.crewId ?? -1;
    return CrewStore[crew[step]](crewId, post.crew_board_id ?? post.id, post);
  };

  const tell = (wasSet: boolean) => {
    const button = {
      text: strings.check,
      handlePressBtn: () => openOrReturn(SCREEN_MY_PROFILE_FEED, { listType: 'like' }),
    };
    toast.show(wasSet ? 'deletedFavoriteFeed' : 'addedFavoriteFeed', {
      data: { icon: 'check', ...(!options.isAmongBookmarks && { button }) },
    });
  };

  return async (post: FeedData): Promise<void> => {
    const wasSet = hasMark(post, mark);
    try {
      const response = await send(post);
      const isDone = response && doneBy(post, wasSet) === response.status;
      if (isDone && mark === 'bookmark') tell(wasSet);
    } catch (error) {
      failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
    }
  };
}

/** The status that says so. */
function doneBy(post: FeedData, wasSet: boolean): number {
  if (post.type !== 1) return 200;
  return wasSet ? 204 : 201;
}
