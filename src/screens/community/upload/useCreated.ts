import { PAGE_SIZE } from '@/api/paging';
import type { FeedData } from '@/api/types';
import { SCREEN_CREW_FEED_DETAIL, SCREEN_FEED_DETAIL } from '@/foundation/routes';
import { replace } from '@/navigation/moves';
import { counted } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { NONE, type PostForm } from './postForm';
import { reportCreated } from './reportCreated';

/** What follows from a new post, and the way to put its page in place of the form. */
export function useCreated(reported: 'feed' | 'record') {
  const { AuthStore, CrewStore } = useStore();
  return (post: FeedData, form: PostForm) => {
    reportCreated(post, form, reported);
    if (!form.isCrewFeed) {
      AuthStore.changeUserInfo(({ board_count }) => ({ board_count: counted(board_count, 1) }));
      return () => replace(SCREEN_FEED_DETAIL, { feedId: post.id, feedData: post });
    }
    const { crewData } = form;
    const crewId = crewData?.id ?? NONE;
    CrewStore.getCrewsCrewidBoardsAsyncCancel();
    CrewStore.getCrewsCrewidAlbumsAsyncCancel();
    const params = { page_size: PAGE_SIZE };
    CrewStore.getCrewsCrewidBoardsAsync(crewId, params).catch(() => undefined);
    CrewStore.getCrewsCrewidAlbumsAsync(crewId, params).catch(() => undefined);
    const page = { crewId, crewData, crewFeedId: post.id, crewFeedData: post };
    return () => replace(SCREEN_CREW_FEED_DETAIL, page);
  };
}
