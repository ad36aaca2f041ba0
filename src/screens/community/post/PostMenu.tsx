import { errorCode } from '@/api/errors';
import {
  BottomSheetCrewFeedMore,
  BottomSheetPostMore,
  BottomSheetPostReport,
} from '@/components/post/PostMenus';
import { editPost, usePostRemoval } from '@/components/post/postMenuActions';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import type { PostPage } from './usePostPage';

/** Error codes: the post doesn't exist or isn't accessible. */
const NOT_FOUND_CODES = [20401, 20402];

/** The post's menu, which differs for its writer, the crew's owner and others. */
export function PostMenu({ page, onClose }: { page: PostPage; onClose: () => void }) {
  const { kind, post, crew, isOwn, isRecord, leavePage, reloadAfterRefusal } = page;
  const stores = useStore();
  const toast = useToast();
  const removePost = usePostRemoval();
  if (!post) return null;

  // Closes the page after the toast was shown, so that the toast stays on the screen below.
  const leaveSoon = () => setTimeout(leavePage, 0);

  const report = () => kind.openReport(post, crew);
  const edit = () => editPost(post, isRecord, kind.formParams(crew));
  const remove = async () => {
    if (await removePost(() => kind.remove(stores, post))) leaveSoon();
  };
  const hide = async () => {
    try {
      const answer = await stores.FeedStore.postBoardsBoardidBlockAsync(post.id);
      if (answer?.status === 201) leaveSoon();
    } catch (error) {
      const isGone = NOT_FOUND_CODES.includes(errorCode(error) ?? 0);
      failureToast(toast, error, { gone: isGone ? 'errorNotfoundPost' : 'errorFailed' });
      reloadAfterRefusal(error);
    }
  };

  // The actions are in the order of the menus' codes.
  if (kind.crewId !== undefined) {
    const actions = [undefined, report, edit, remove];
    return (
      <BottomSheetCrewFeedMore
        isCrewDetail
        isCrewOwner={Boolean(crew?.is_crew_owner)}
        crewFeedData={post}
        onCallback={(code) => actions[code]?.()}
        onDismiss={onClose}
      />
    );
  }
  const actions = isOwn ? [undefined, edit, remove] : [report, hide];
  const sheet = { onCallback: (code: number) => actions[code]?.(), onDismiss: onClose };
  return isOwn ? <BottomSheetPostMore isFeed {...sheet} /> : <BottomSheetPostReport {...sheet} />;
}
