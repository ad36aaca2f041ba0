/*
 * Connects the entries of a post's bottom sheet to what they do. The sheet answers with a numeric
 * code, which picks a function from `actions`; pinning is handled here, while the others hand over
 * to shared post actions.
 */
import { BottomSheetCrewFeedMore } from '@/components/post/PostMenus';
import {
  editPost,
  inCrewForm,
  reportCrewPost,
  usePostRemoval,
} from '@/components/post/postMenuActions';
import { isRecord } from '@/foundation/activityRecord';
import type { FeedData } from '@/records';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import type { CrewPage } from './useCrewPage';

type PostMenuProps = { page: CrewPage; post: FeedData; onDismiss: () => void };

/** A post's menu, which differs for its writer, the crew's owner and others. */
export function PostMenu({ page: { crewData, crewId, isOwner }, post, onDismiss }: PostMenuProps) {
  const { CrewStore, DataStore } = useStore();
  const toast = useToast();
  const removePost = usePostRemoval();

  // Pins or unpins, depending on the post's present state. Only a pin answered with 200 shows a
  // toast; unpinning succeeds silently.
  const pin = async () => {
    const { is_pinned } = post;
    // The chosen method is called without `CrewStore` as its `this`, so both have to work
    // detached.
    const send = is_pinned
      ? CrewStore.deleteCrewsCrewidBoardsBoardidPinAsync
      : CrewStore.postCrewsCrewidBoardsBoardidPinAsync;
    try {
      const answer = await send(crewId, post.id, post);
      if (answer?.status !== 200 || is_pinned) return;
      toast.show('feedPinned', { data: { icon: 'check' } });
    } catch (error) {
      failureToast(toast, error);
    }
  };
  // The order is the contract with the sheet: 0 pins, 1 reports, 2 edits, 3 removes. Other codes
  // do nothing.
  const actions = [
    pin,
    () => reportCrewPost(post, crewData),
    () => editPost(post, isRecord(post, DataStore.feedCategoryList), inCrewForm(crewData)),
    () => removePost(() => CrewStore.deleteCrewsCrewidBoardsBoardidAsync(crewId, post.id)),
  ];
  return (
    <BottomSheetCrewFeedMore
      isCrewOwner={isOwner}
      crewFeedData={post}
      onCallback={(code) => actions[code]?.()}
      onDismiss={onDismiss}
    />
  );
}
