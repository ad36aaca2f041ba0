import { getAccountsUsersUseridRelatedUsers } from '@/api/accounts';
import { getCrewsCrewidInvitableUsers, postCrewsCrewidMembersInvite } from '@/api/crews';
import { SCREEN_CREW_SETTING_MEMBER_INVITE, SCREEN_MODAL_CREW_UPLOAD } from '@/foundation/routes';
import { handBack } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { InvitePage } from './InvitePage';
import { fromParams, isSameSelection, toParams } from './selection';

/** Chooses whom a crew that is yet to be founded will invite. */
export function ModalCrewUploadMemberInviteScreen() {
  const [params] = useScreenParams(SCREEN_MODAL_CREW_UPLOAD);
  const userId = useStore().AuthStore.userInfo?.id ?? -1;
  const opened = fromParams(params);
  return (
    <InvitePage
      name="getAccountsUsersUseridRelatedUsers"
      read={(config) => getAccountsUsersUseridRelatedUsers(userId, config)}
      choosing={{
        opened,
        total: params.totalMemberCount,
        isReady: (selection) => !isSameSelection(selection, opened),
        onDone: (selection, total) =>
          handBack(SCREEN_MODAL_CREW_UPLOAD, toParams(selection, total)),
      }}
    />
  );
}

/** Invites people into a crew. */
export function CrewSettingMemberInviteScreen() {
  const [{ crewData }] = useScreenParams(SCREEN_CREW_SETTING_MEMBER_INVITE);
  const crewId = crewData?.id ?? -1;
  return (
    <InvitePage
      name="getCrewsCrewidInvitableUsers"
      read={(config) => getCrewsCrewidInvitableUsers(crewId, config)}
      invite={(body) => (config) => postCrewsCrewidMembersInvite('', crewId, body, config)}
    />
  );
}
