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
    wishes: createOptimisticToggles<string>(),
    community: ['deleteBoardsBoardidLikeAsync', 'postBoardsBoardidLikeAsync'],
    crew: ['deleteCrewsCrewidBoardsBoardidLikeAsync', 'postCrewsCrewidBoardsBoardidLikeAsync'],
  },
  bookmark: {
    wishes: createOptimisticToggles<string>(),
    community: ['deleteBoardsBoardidInterestAsync', 'postBoardsBoardidInterestAsync'],
    crew: [
      'deleteCrewsCrewidBoardsBoardidInterestAsync',
      'postCrewsCrewidBoardsBoardidInterestAsync',
    ],
  },
} as const;

/** The post in the form of community lists, even when its crew's page shows it. */
const everywhere = (post: FeedData, crewId = -1): FeedData =>
  post.type === 1 ? post : inCrew(post, post.crew?.id ?? crewId, post.crew_board_id ?? post.id);

export type PostMarkOptions = {
  /** The crew whose page shows the post; in other lists the post contains its crew. */
  crewId?: number;
  /** On the list of bookmarks, where the toast offers no link to it. */
  isAmongBookmarks?: boolean;
  /** For the post's own page; called after the toast. */
  onFailure?: (error: unknown) => void;
};

/** The mark to draw, in an `observer`, including a pending change. */
export function shownMark(post: FeedData, mark: PostMark, crewId?: number) {
  const key = keyOfRow(everywhere(post, crewId));
  const shown = marks[mark].wishes.over(key, post, (item, isOn) => withMark(item, mark, isOn));
  return { isSet: hasMark(shown, mark), likes: shown.like_count ?? 0 };
}

/** Likes or bookmarks a post, or removes the mark. Every list that holds the post is updated. */
export function usePostMark(mark: PostMark, options: PostMarkOptions = {}) {
  const { FeedStore, CrewStore } = useStore();
  const toast = useToast();
  const { wishes, community, crew } = marks[mark];

  const tell = (isSet: boolean) => {
    const button = {
      text: strings.check,
      handlePressBtn: () => openOrReturn(SCREEN_MY_PROFILE_FEED, { listType: 'like' }),
    };
    toast.show(isSet ? 'addedFavoriteFeed' : 'deletedFavoriteFeed', {
      data: { icon: 'check', ...(!options.isAmongBookmarks && { button }) },
    });
  };

  return async (post: FeedData): Promise<void> => {
    const named = everywhere(post, options.crewId);
    const { crew: { id: crewId = -1 } = {}, crew_board_id: numberInCrew = -1 } = named;
    const send = (isWished: boolean) => {
      const before = withMark(post, mark, !isWished);
      const step = isWished ? 1 : 0;
      return post.type === 1
        ? isAccepted(() => FeedStore[community[step]](before), isWished ? 201 : 204)
        : isAccepted(() => CrewStore[crew[step]](crewId, numberInCrew, before));
    };
    try {
      const isSet = await wishes.toggle(keyOfRow(named), hasMark(post, mark), send);
      if (isSet !== undefined && mark === 'bookmark') tell(isSet);
    } catch (error) {
      failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
      options.onFailure?.(error);
    }
  };
}
