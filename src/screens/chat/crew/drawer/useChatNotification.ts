import {
  deleteCrewsCrewidCrewchatsCrewchatidNotification,
  postCrewsCrewidCrewchatsCrewchatidNotification,
} from '@/api/crews';
import type { CrewChatRoom } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Whether a crew's chat tells of its messages: only where the user hears of crews at all. */
export function useChatNotification(
  { id = -1, crew, is_notification }: Partial<CrewChatRoom>,
  onChange: (isOn: boolean) => void,
): { isOn: boolean; toggle: () => Promise<void> } {
  const { AuthStore } = useStore();
  const toast = useToast();
  const requests = useRequest('requestCrewsNotification', 'write');
  const isHeard = AuthStore.userInfo?.notification?.crew_notification?.allow_crew_push === true;
  const isOn = is_notification === true && isHeard;

  const crewId = crew?.id ?? -1;
  async function toggle(): Promise<void> {
    const send = isOn
      ? deleteCrewsCrewidCrewchatsCrewchatidNotification
      : postCrewsCrewidCrewchatsCrewchatidNotification;
    try {
      const answer = await requests.run((config) => send(crewId, id, config));
      if (answer?.status !== 200 && answer?.status !== 204) return;
      onChange(!isOn);
      toast.show(isOn ? 'crewchatNotificationTurnoff' : 'crewchatNotificationTurnon');
      if (!isOn && !isHeard) AuthStore.hearOfCrews();
    } catch (error) {
      failureToast(toast, error);
    }
  }
  return { isOn, toggle };
}
