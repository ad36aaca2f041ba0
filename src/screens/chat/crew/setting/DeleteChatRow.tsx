import { useState } from 'react';
import {
  deleteCrewsCrewidCrewchatsCrewchatid,
  getCrewsCrewidCrewchatsCrewchatid,
} from '@/api/crews';
import { errorStatus } from '@/api/errors';
import { orDone } from '@/api/lostAnswer';
import { Alert } from '@/components/alert/Alert';
import { MenuRow } from '@/components/page/MenuSection';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { leave } from '@/navigation/moves';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useRequest } from '@/stores/useRequest';

/** Deletes the chat after a question, and leaves both its settings and the chat itself. */
export function DeleteChatRow(place: { crew_id: number; room_id: number }) {
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const requests = useRequest('deleteCrewsCrewidCrewchatsCrewchatid', 'write');
  const [isAsking, setIsAsking] = useState(false);

  const isGone = () =>
    getCrewsCrewidCrewchatsCrewchatid(place.crew_id, place.room_id).then(
      () => false,
      (error) => errorStatus(error) === 404,
    );
  async function remove(): Promise<void> {
    try {
      const answer = await requests.run(
        (config) =>
          orDone(
            deleteCrewsCrewidCrewchatsCrewchatid(place.crew_id, place.room_id, config),
            isGone,
            204,
          ),
        { expects: 204 },
      );
      if (answer?.status !== 204) return;
    } catch (error) {
      // Gone already, by an earlier try or another phone.
      if (errorStatus(error) !== 404) return failureToast(toast, error);
    }
    trackEvent('delete_crew_chat', place);
    toast.hideAll();
    toast.show('crewChatDeleted');
    leaveThis(() => leave(2));
  }
  return (
    <>
      <MenuRow text={strings.crew_chat_delete} onPress={() => setIsAsking(true)} />
      {isAsking && (
        <Alert
          alertType="crewChatDelete"
          onRequestClose={() => setIsAsking(false)}
          onCallback={(answer) => {
            setIsAsking(false);
            if (answer === 1) remove();
          }}
        />
      )}
    </>
  );
}
