import { useState } from 'react';
import { deleteCrewsCrewidCrewchatsCrewchatid } from '@/api/crews';
import { acceptMissing } from '@/api/retry';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useRequest } from '@/stores/useRequest';
import { Question } from '@/ui/alert/Question';
import { MenuRow } from '@/ui/page/MenuSection';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Deletes the chat after a confirmation, and closes its settings and the chat itself. */
export function DeleteChatRow({ crewId, crewChatId }: { crewId: number; crewChatId: number }) {
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const requests = useRequest('deleteCrewsCrewidCrewchatsCrewchatid', 'write');
  const [isAsking, setIsAsking] = useState(false);

  async function remove(): Promise<void> {
    try {
      const answer = await requests.run(
        (config) => acceptMissing(deleteCrewsCrewidCrewchatsCrewchatid(crewId, crewChatId, config)),
        { expects: 204 },
      );
      if (answer?.status !== 204) return;
    } catch (error) {
      return failureToast(toast, error);
    }
    trackEvent('delete_crew_chat', { crew_id: crewId, room_id: crewChatId });
    toast.show('crewChatDeleted');
    leaveThis(2);
  }
  return (
    <>
      <MenuRow text={strings.crew_chat_delete} onPress={() => setIsAsking(true)} />
      {isAsking && (
        <Question alertType="crewChatDelete" onYes={remove} onClose={() => setIsAsking(false)} />
      )}
    </>
  );
}
