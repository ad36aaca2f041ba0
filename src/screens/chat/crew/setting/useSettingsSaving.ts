import { useRef, useState } from 'react';
import { putCrewsCrewidCrewchatsCrewchatid } from '@/api/crews';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { CrewChatBody } from '@/records';
import { createOptimisticToggles, isAccepted } from '@/stores/optimisticToggles';
import type { Send } from '@/stores/requests';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

type Change = Partial<CrewChatBody>;
type Permission = 'is_owner_only' | 'is_private';

type SettingsSavingOptions = {
  settings: CrewChatBody;
  crewId: number;
  crewChatId: number;
  onSaved: (change: Change) => void;
};

/** Saves a chat's settings, one change after the other. Read it in an observer. */
export function useSettingsSaving({
  settings,
  crewId,
  crewChatId,
  onSaved,
}: SettingsSavingOptions) {
  const toast = useToast();
  const requests = useRequest('putCrewsCrewidCrewchatsCrewchatid', 'write');
  const [toggles] = useState(() => createOptimisticToggles<Permission>());
  /** The last saved settings, as a ref because the next change may come before the next render. */
  const saved = useRef(settings);
  saved.current = settings;

  const send = (change: Change): Promise<boolean> => {
    // The service expects all settings together.
    const put: Send<unknown> = ({ cancelToken }) => {
      const body = { ...saved.current, ...change };
      return putCrewsCrewidCrewchatsCrewchatid(crewId, crewChatId, body, cancelToken);
    };
    const apply = () => {
      saved.current = { ...saved.current, ...change };
      onSaved(change);
    };
    return isAccepted(() => requests.run(put, { apply }));
  };
  /** Shows the toast for the result. */
  const attempt = async (save: () => Promise<boolean>): Promise<boolean> => {
    try {
      const isSaved = await save();
      if (isSaved) toast.show('crewChatSettingChanged');
      return isSaved;
    } catch (error) {
      failureToast(toast, error, { gone: 'errorNotfoundCrewChat' });
      return false;
    }
  };

  return {
    isSaving: requests.isLoading,
    isOn: (permission: Permission): boolean =>
      toggles.over(permission, settings[permission], (_, isOn) => isOn),
    save: (change: Change) => attempt(() => send(change)),
    async turn(permission: Permission): Promise<void> {
      const toggle = () =>
        toggles.toggle(permission, settings[permission], (isOn) => send({ [permission]: isOn }));
      if (!(await attempt(async () => (await toggle()) !== undefined))) return;
      trackEvent('crewchat_permission', {
        type: saved.current.is_owner_only ? 'only' : 'all',
        private: saved.current.is_private ? 'true' : 'false',
        crew_id: crewId,
        room_id: crewChatId,
      });
    },
  };
}
