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

// What the menu of a post does, on its own page and on its crew's.

export const reportCrewPost = (post: FeedData, crew: Partial<CrewData>) =>
  push(SCREEN_REPORT, {
    reportType: 'crewFeed',
    reportUserData: post.writer,
    reportCrewData: crew,
    reportCrewFeedData: post,
  });

/** What the forms for a crew's posts need to know: it is always that crew's. */
export const inCrewForm = (crew?: Partial<CrewData>) => ({
  isFixedCrewFeed: true,
  isCrewFeed: true,
  crewData: crew,
});

/** Activity records have a form of their own. */
export const editPost = (post: FeedData, isRecord: boolean, form: object = {}) =>
  push(isRecord ? SCREEN_MODAL_FEED_ACTIVITY_RECORD_EDIT : SCREEN_MODAL_FEED_EDIT, {
    ...form,
    originData: post,
  });

/** Removes a post, says so, and tells whether it has gone. */
export function usePostRemoval() {
  const toast = useToast();
  return async (remove: () => Answer): Promise<boolean> => {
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
