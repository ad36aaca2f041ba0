import { SCREEN_MESSAGE_DETAIL_CREW } from '@/foundation/routes';
import { goTo } from '@/navigation/deepLinkRoute';
import type { CrewChatRoom, CrewData } from '@/records';
import { useToast } from '@/ui/toast/ToastMessage';

/** Opens a chat of a crew, or goes back to it. Private ones are for those inside and the invited. */
export function useOpenCrewChat(): (
  crew: Partial<CrewData> & Pick<CrewData, 'id'>,
  chat: CrewChatRoom,
) => void {
  const toast = useToast();
  return (crewData, crewChatData) => {
    const { room_id: roomId, is_private, is_crewchat_member, is_invited } = crewChatData;
    if (is_private && !is_crewchat_member && !is_invited) {
      toast.show('crewChatInvitationRequired');
      return;
    }
    goTo({
      screen: SCREEN_MESSAGE_DETAIL_CREW,
      navigateParams: {
        roomId,
        crewData,
        crewChatData,
        crewId: crewData.id,
        entryPoint: 'crew_crewchatlist',
      },
    });
  };
}
