/*
 * Returns a function that sends the request to leave and calls `onLeft` once it is answered with
 * status 200. `recoverDone` also gets `hasLeft`, a check of the membership on the service, for a
 * request whose outcome is in doubt.
 */
import {
  getCrewsCrewidCrewchatsCrewchatid,
  postCrewsCrewidCrewchatsCrewchatidLeave,
} from '@/api/crews';
import { errorStatus } from '@/api/errors';
import { recoverDone } from '@/api/retry';
import type { CrewChatRoom } from '@/records';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Leaves a crew's chat without asking. */
export function useLeaveChat(
  { id = -1, crew }: Partial<CrewChatRoom>,
  onLeft: () => void,
): () => Promise<void> {
  const toast = useToast();
  const requests = useRequest('postCrewsCrewidCrewchatsCrewchatidLeave', 'write');
  const crewId = crew?.id ?? -1;

  // Resolves to true if the chat no longer lists the user as a member or access is refused with
  // 403. Other errors give false, so they don't count as having left.
  const hasLeft = () =>
    getCrewsCrewidCrewchatsCrewchatid(crewId, id).then(
      ({ data }) => !data.is_crewchat_member,
      // After leaving a private chat, the service refuses access to it.
      (error) => errorStatus(error) === 403,
    );

  return async () => {
    try {
      const answer = await requests.run((config) =>
        recoverDone(postCrewsCrewidCrewchatsCrewchatidLeave(crewId, id, config), hasLeft),
      );
      if (answer?.status === 200) onLeft();
    } catch (error) {
      failureToast(toast, error);
    }
  };
}
