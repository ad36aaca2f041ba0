/*
 * Combines the chat's own setting with the user's general one for crews, and switches them through
 * an optimistic toggle. `toggle` hands `turn` to the shared toggles; `turn` sends the request and
 * reports a success to the parent.
 */
import {
  deleteCrewsCrewidCrewchatsCrewchatidNotification,
  postCrewsCrewidCrewchatsCrewchatidNotification,
} from '@/api/crews';
import type { CrewChatRoom } from '@/records';
import { createOptimisticToggles } from '@/stores/optimisticToggles';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/**
 * Kept outside the hook and keyed by chat id, so that components showing the same chat share one
 * pending state.
 */
const toggles = createOptimisticToggles<number>();

/**
 * Whether notifications of a crew's chat are on, which also requires those for crews in general.
 * Read it in an observer.
 */
export function useChatNotification(
  { id = -1, crew, is_notification }: Partial<CrewChatRoom>,
  onChange: (isOn: boolean) => void,
): { isOn: boolean; toggle: () => Promise<void> } {
  const { AuthStore } = useStore();
  const toast = useToast();
  const requests = useRequest('requestCrewsNotification', 'write');
  const allowsCrewPush =
    AuthStore.userInfo?.notification?.crew_notification?.allow_crew_push === true;
  // If the chat's setting is on but the general one is off, this is false, and the next toggle
  // asks to turn notifications on.
  const isOn = is_notification === true && allowsCrewPush;

  const crewId = crew?.id ?? -1;
  async function turn(isRequested: boolean): Promise<boolean> {
    const send = isRequested
      ? postCrewsCrewidCrewchatsCrewchatidNotification
      : deleteCrewsCrewidCrewchatsCrewchatidNotification;
    const answer = await requests.run((config) => send(crewId, id, config));
    // Without an answer, or with another status, neither the parent nor the store is changed.
    if (answer?.status !== 200 && answer?.status !== 204) return false;
    onChange(isRequested);
    if (isRequested && !allowsCrewPush) AuthStore.enableCrewNotifications();
    return true;
  }
  async function toggle(): Promise<void> {
    try {
      const isTurnedOn = await toggles.toggle(id, isOn, turn);
      // No outcome to announce, so no toast is shown.
      if (isTurnedOn === undefined) return;
      toast.show(isTurnedOn ? 'crewchatNotificationTurnon' : 'crewchatNotificationTurnoff');
    } catch (error) {
      failureToast(toast, error);
    }
  }
  return { isOn: toggles.over(id, isOn, (_, isRequested) => isRequested), toggle };
}
