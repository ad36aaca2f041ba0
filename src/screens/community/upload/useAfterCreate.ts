import { SCREEN_CREW_FEED_DETAIL, SCREEN_FEED_DETAIL } from '@/foundation/routes';
import { replace } from '@/navigation/moves';
import type { FeedData } from '@/records';
import { counted } from '@/stores/merge';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';
import { NONE, type PostForm } from './postForm';
import { reportCreated } from './reportCreated';

/** Replaces the form by the new post's page. */
export function openCreated(post: FeedData, { isCrewFeed, crewData }: PostForm): void {
  if (isCrewFeed) {
    const crewId = crewData?.id ?? NONE;
    const page = { crewId, crewData, crewFeedId: post.id, crewFeedData: post };
    replace(SCREEN_CREW_FEED_DETAIL, page);
  } else replace(SCREEN_FEED_DETAIL, { feedId: post.id, feedData: post });
}

/** Side effects of a new post, wherever the user is by then. */
export function useAfterCreate(reported: 'feed' | 'record') {
  const store = useStore();
  const { AuthStore } = store;
  const toast = useToast();
  return (post: FeedData, form: PostForm) => {
    publishCreated(store, 'post');
    reportCreated(post, form, reported);
    toast.show('feedUploadCompleteMessage', { data: { icon: 'check' } });
    if (form.isCrewFeed) return;
    AuthStore.changeUserInfo(({ board_count }) => ({ board_count: counted(board_count, 1) }));
  };
}
