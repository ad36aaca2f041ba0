import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import {
  SCREEN_CREW_SETTING,
  SCREEN_CREW_SETTING_MEMBER,
  SCREEN_CREW_SETTING_MEMBER_BLOCKED,
  SCREEN_CREW_SETTING_MEMBER_INVITE,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useStore } from '@/stores/root';
import { Question } from '@/ui/alert/Question';
import { MenuRow, MenuSection } from '@/ui/page/MenuSection';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** The owner's settings: members, invitations, blocked people, and deleting the crew. */
export const CrewSettingScreen = observer(function CrewSettingScreen() {
  const [{ crewData }] = useScreenParams(SCREEN_CREW_SETTING);
  const { CrewStore } = useStore();
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const [isAsking, setIsAsking] = useState(false);
  const remove = async () => {
    try {
      const response = await CrewStore.deleteCrewsCrewidAsync(crewData?.id ?? -1);
      if (response?.status !== 204) return;
      toast.show('crewDeleteDone', { data: { icon: 'check' } });
      // The crew's page below closes by itself.
      leaveThis();
    } catch (error) {
      failureToast(toast, error);
    }
  };
  return (
    <ScrolledPage>
      <ScrolledContent>
        <MenuSection title={strings.user_management}>
          <MenuRow
            text={strings.joined_member}
            onPress={() => push(SCREEN_CREW_SETTING_MEMBER, { crewData })}
          />
          <MenuRow
            text={strings.invite_member}
            onPress={() => push(SCREEN_CREW_SETTING_MEMBER_INVITE, { crewData })}
          />
          <MenuRow
            text={strings.crew_blocked_member}
            onPress={() => push(SCREEN_CREW_SETTING_MEMBER_BLOCKED, { crewData })}
          />
        </MenuSection>
        <MenuSection title={strings.crew_management}>
          <MenuRow text={strings.crew_remove} onPress={() => setIsAsking(true)} />
        </MenuSection>
      </ScrolledContent>
      {isAsking && (
        <Question alertType="crewDelete" onYes={remove} onClose={() => setIsAsking(false)} />
      )}
    </ScrolledPage>
  );
});
