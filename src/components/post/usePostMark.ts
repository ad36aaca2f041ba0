import { errorCode } from '@/api/errors';
import { SCREEN_MY_PROFILE_FEED } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import type { FeedData } from '@/records';
import { inCrew, keyOfRow } from '@/stores/merge';
import { createOptimisticToggles, isAccepted } from '@/stores/optimisticToggles';
import { hasMark, type PostMark, withMark } from '@/stores/postMarks';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** The actions that set and remove each mark, for posts of the community and of crews. */
const marks = {
  like: {
    toggles: createOptimisticToggles<string>(),
    community: ['deleteBoardsBoardidLikeAsync', 'postBoardsBoardidLikeAsync'],
    crew: ['deleteCrewsCrewidBoardsBoardidLikeAsync', 'postCrewsCrewidBoardsBoardidLikeAsync'],
  },
  bookmark: {
    toggles: createOptimisticToggles<string>(),
    community: ['deleteBoardsBoardidInterestAsync', 'postBoardsBoardidInterestAsync'],
    crew: [
      'deleteCrewsCrewidBoardsBoardidInterestAsync',
      'postCrewsCrewidBoardsBoardidInterestAsync',
    ],
  },
} as const;

/** Error code of a like: the post doesn't exist. */
const NOT_FOUND = 51200;

/** The post as community lists hold it. A crew's page has it under its number in the crew. */
const asListedPost = (post: FeedData, crewId = -1): FeedData =>
  post.type === 1 ? post : inCrew(post, post.crew?.id ?? crewId, post.crew_board_id ?? post.id);

export type PostMarkOptions = {
  /** The crew whose page shows the post; in other lists the post contains its crew. */
  crewId?: number;
  /** On the list of bookmarks, where the toast offers no link to it. */
  isAmongBookmarks?: boolean;
  /** On the post's own page, where a failed like calls it missing only if the service does. */
  isPostPage?: boolean;
  /** Called after the toast. */
  onFailure?: (error: unknown) => void;
};

/** The mark to draw, in an `observer`, including a pending change. */
export function shownMark(post: FeedData, mark: PostMark, crewId?: number) {
  const key = keyOfRow(asListedPost(post, crewId));
  const shown = marks[mark].toggles.over(key, post, (item, isOn) => withMark(item, mark, isOn));
  return { isSet: hasMark(shown, mark), likes: shown.like_count ?? 0 };
}

/** Likes or bookmarks a post, or removes the mark. Every list that holds the post is updated. */
export function usePostMark(mark: PostMark, options: PostMarkOptions = {}) {
  const { FeedStore, CrewStore } = useStore();
  const toast = useToast();
  const { toggles, community, crew } = marks[mark];

  const showToast = (isSet: boolean) => {
    const button = {
      text: strings.check,
      handlePressBtn: () => openOrReturn(SCREEN_MY_PROFILE_FEED, { listType: 'like' }),
    };
    toast.show(isSet ? 'addedFavoriteFeed' : 'deletedFavoriteFeed', {
      data: { icon: 'check', ...(!options.isAmongBookmarks && { button }) },
    });
  };

  return async (post: FeedData): Promise<void> => {
    const listed = asListedPost(post, options.crewId);
    const { crew: { id: crewId = -1 } = {}, crew_board_id: crewBoardId = -1 } = listed;
    const send = (willSet: boolean) => {
      const before = withMark(post, mark, !willSet);
      const step = willSet ? 1 : 0;
      return post.type === 1
        ? isAccepted(() => FeedStore[community[step]](before), willSet ? 201 : 204)
        : isAccepted(() => CrewStore[crew[step]](crewId, crewBoardId, before));
    };
    try {
      const isSet = await toggles.toggle(keyOfRow(listed), hasMark(post, mark), send);
      if (isSet !== undefined && mark === 'bookmark') showToast(isSet);
    } catch (error) {
      const isOther =
        mark === 'like' && post.type === 1 && options.isPostPage && errorCode(error) !== NOT_FOUND;
      failureToast(toast, error, {
        refused: 'errorAccessFail',
        gone: isOther ? 'errorFailed' : 'errorNotfoundPost',
      });
      options.onFailure?.(error);
    }
  };
}
