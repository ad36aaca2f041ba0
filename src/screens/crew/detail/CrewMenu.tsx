/*
 * Connects the options of `BottomSheetCrewMore` to requests and screens. Changes go to the stores
 * after the service has accepted them, and a toast reports success or failure.
 */
import { deleteCrewsCrewidNotification, postCrewsCrewidNotification } from '@/api/crews';
import { SCREEN_CREW_SETTING, SCREEN_MODAL_CREW_EDIT } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { BottomSheetCrewMore } from './BottomSheetCrewMore';
import type { CrewPage } from './useCrewPage';

type CrewMenuProps = { page: CrewPage; isOpen: boolean; onDismiss: () => void };

/** The crew's menu: notifications, settings, leaving. */
export function CrewMenu({ page: { crew, isOwner }, isOpen, onDismiss }: CrewMenuProps) {
  const { AuthStore, CrewStore } = useStore();
  const toast = useToast();
  const switching = useRequest('requestCrewsNotification', 'write');
  // Has to stay below the hooks, which must run in every render, open or not.
  if (!isOpen || !crew) return null;

  const allowsCrewPush = AuthStore.userInfo?.notification?.crew_notification?.allow_crew_push;
  // Both switches must be on: a crew that is on counts as off while the account blocks crew
  // notifications.
  const isOn = Boolean(crew.is_notification && allowsCrewPush);
  const switchNotification = async () => {
    // `isOn` is fixed for this call, so the update, toast and check below still refer to the state
    // before the press.
    const send = isOn ? deleteCrewsCrewidNotification : postCrewsCrewidNotification;
    try {
      const answer = await switching.run((config) => send(crew.id, config));
      if (answer?.status !== 200 && answer?.status !== 204) return;
      CrewStore.updateCrewListItem({ id: crew.id, is_notification: !isOn });
      toast.show(isOn ? 'crewNotificationTurnoff' : 'crewNotificationTurnon', {
        data: { icon: 'check' },
      });
      // Without this, the crew would still count as off because of the account's switch.
      if (!isOn && !allowsCrewPush) AuthStore.enableCrewNotifications();
    } catch (error) {
      failureToast(toast, error);
    }
  };
  const leaveCrew = async () => {
    try {
      if ((await CrewStore.postCrewsCrewidLeaveAsync(crew))?.status !== 200) return;
      toast.show('crewLeaveDone', { data: { icon: 'check' } });
    } catch (error) {
      failureToast(toast, error);
    }
  };
  // The position is the action number from the sheet; 1 depends on ownership, just as the option
  // shown there does.
  const actions = [
    switchNotification,
    isOwner ? () => push(SCREEN_CREW_SETTING, { crewData: crew }) : leaveCrew,
    () => push(SCREEN_MODAL_CREW_EDIT, { originData: crew }),
  ];
  return (
    <BottomSheetCrewMore
      isCrewOwner={isOwner}
      isNotification={isOn}
      onCallback={(action) => actions[action]?.()}
      onDismiss={onDismiss}
    />
  );
}
