import {
  SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT,
  SCREEN_MODAL_FEED_EDIT,
  SCREEN_REPORT,
} from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { CrewData, FeedData } from '@/records';
import type { Answer } from '@/stores/requests';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

// Actions of a post's menu, on its own page and on its crew's.

export const reportCrewPost = (post: FeedData, crew: Partial<CrewData>) =>
  push(SCREEN_REPORT, {
    reportType: 'crewFeed',
    reportUserData: post.writer,
    reportCrewData: crew,
    reportCrewFeedData: post,
  });

/** Form parameters for a crew's post, which always stays in its crew. */
export const inCrewForm = (crew?: Partial<CrewData>) => ({
  isFixedCrewFeed: true,
  isCrewFeed: true,
  crewData: crew,
});

/** Activity records have their own form. */
export const editPost = (post: FeedData, isRecord: boolean, form: object = {}) =>
  push(isRecord ? SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT : SCREEN_MODAL_FEED_EDIT, {
    ...form,
    originData: post,
  });

/** Deletes a post, shows the toast and resolves with whether it was deleted. */
export function usePostRemoval() {
  const toast = useToast();
  return async (remove: () => Promise<Answer>): Promise<boolean> => {
    try {
      if ((await remove())?.status !== 204) return false;
      toast.show('deletedPost', { data: { icon: 'check' } });
      return true;
    } catch (error) {
      failureToast(toast, error);
      return false;
    }
  };
}
