import { getCrewsCrewidCrewchatsCrewchatid } from '@/api/crews';
import { SCREEN_MESSAGE_DETAIL_CREW } from '@/foundation/routes';
import { useScreenBlur } from '@/navigation/handle';
import { openOrReturn } from '@/navigation/moves';
import type { CrewChatRoom, CrewData } from '@/records';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Private chats are open to members and invited people only. */
const canEnter = ({ is_private, is_crewchat_member, is_invited }: Partial<CrewChatRoom>) =>
  !is_private || Boolean(is_crewchat_member || is_invited);

/** Opens a crew's chat, or returns to it if it is open. */
export function useOpenCrewChat(): (
  crew: Partial<CrewData> & Pick<CrewData, 'id'>,
  chat: CrewChatRoom,
) => Promise<void> {
  const toast = useToast();
  const requests = useRequest('getCrewsCrewidCrewchatsCrewchatid');
  // Don't open the chat once the user has moved on.
  useScreenBlur(() => requests.cancel());
  const load = async (crewId: number, chatId: number) => {
    const answer = await requests.run((config) =>
      getCrewsCrewidCrewchatsCrewchatid(crewId, chatId, config),
    );
    return answer?.data;
  };

  return async (crewData, known) => {
    try {
      // The user may have been invited since the list was loaded.
      const crewChatData = canEnter(known) ? known : await load(crewData.id, known.id);
      if (!crewChatData) return;
      if (!canEnter(crewChatData)) {
        toast.show('crewChatInvitationRequired');
        return;
      }
      openOrReturn(SCREEN_MESSAGE_DETAIL_CREW, {
        roomId: crewChatData.room_id,
        crewData,
        crewChatData,
        crewId: crewData.id,
        entryPoint: 'crew_crewchatlist',
      });
    } catch (error) {
      const refused = 'crewChatInvitationRequired';
      failureToast(toast, error, { refused, gone: 'errorNotfoundCrewChat' });
    }
  };
}
