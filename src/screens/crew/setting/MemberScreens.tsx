import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import {
  deleteCrewsCrewidMembersBlock,
  getCrewsCrewidBlockedMembers,
  getCrewsCrewidMembers,
  postCrewsCrewidMembersBan,
  postCrewsCrewidMembersBlock,
} from '@/api/crews';
import { errorStatus, isCanceled } from '@/api/errors';
import type { CrewMember } from '@/api/types';
import { BottomSheetCrewMemberMore } from '@/components/crew/BottomSheetCrewMemberMore';
import { CrewMemberListItem } from '@/components/crew/CrewMemberListItem';
import { PagedListView } from '@/components/list/PagedListView';
import { ScrolledPage } from '@/components/page/ScrolledPage';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { UserBlockedListItem } from '@/components/user/UserBlockedListItem';
import { useRemoval } from '@/components/user/useRemoval';
import {
  SCREEN_CREW_SETTING_MEMBER,
  SCREEN_CREW_SETTING_MEMBER_BLOCKED,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { usePagedList } from '@/stores/usePagedList';

/** Who belongs to a crew. Its owner can kick out and block the others. */
export const CrewSettingMemberScreen = observer(function CrewSettingMemberScreen() {
  const [{ crewData }] = useScreenParams(SCREEN_CREW_SETTING_MEMBER);
  const crewId = crewData?.id ?? -1;
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const members = usePagedList<CrewMember>({
    name: 'getCrewsCrewidMembers',
    read: (config) => getCrewsCrewidMembers(crewId, config),
    onFailure: (error) => {
      failureToast(toast, error);
      if (errorStatus(error) !== undefined && !isCanceled(error)) leaveThis();
    },
  });
  const remove = useRemoval('postCrewsCrewidMembersBan', members);
  const [selected, setSelected] = useState<CrewMember>();
  const act = (action: 0 | 1) => {
    setSelected(undefined);
    if (!selected) return;
    const body = { user_ids: [selected.id] };
    remove(
      selected.id,
      action === 0
        ? { send: (config) => postCrewsCrewidMembersBan(crewId, body, config), says: 'kickUser' }
        : {
            send: (config) => postCrewsCrewidMembersBlock(crewId, body, config),
            says: 'crewBlockUser',
          },
    );
  };
  return (
    <ScrolledPage title={strings.joined_member}>
      <PagedListView
        id="members"
        list={members}
        emptyText=""
        drawing="person"
        estimatedItemSize={64}
        renderItem={({ item }) => (
          <CrewMemberListItem
            data={item}
            isCrewOwner={crewData?.is_crew_owner}
            handlePressBtnCallback={setSelected}
          />
        )}
      />
      {selected && (
        <BottomSheetCrewMemberMore
          nickname={selected.nickname ?? ''}
          onCallback={act}
          onDismiss={() => setSelected(undefined)}
        />
      )}
    </ScrolledPage>
  );
});

/** Whom a crew has blocked. One press releases somebody. */
export const CrewSettingMemberBlockedScreen = observer(function CrewSettingMemberBlockedScreen() {
  const [{ crewData }] = useScreenParams(SCREEN_CREW_SETTING_MEMBER_BLOCKED);
  const crewId = crewData?.id ?? -1;
  const blocked = usePagedList<CrewMember>(
    {
      name: 'getCrewsCrewidBlockedMembers',
      read: (config) => getCrewsCrewidBlockedMembers(crewId, config),
    },
    { page: 1 },
  );
  const remove = useRemoval('deleteCrewsCrewidMembersBlock', blocked);
  return (
    <ScrolledPage title={strings.crew_blocked_member}>
      <PagedListView
        id="blocked-members"
        list={blocked}
        emptyText={strings.crew_blocked_member_list_empty}
        drawing="person"
        estimatedItemSize={60}
        renderItem={({ item }) => (
          <UserBlockedListItem
            data={item}
            handlePressBtnRelease={(id) =>
              remove(id, {
                send: (config) =>
                  deleteCrewsCrewidMembersBlock(crewId, { ...config, data: { user_ids: [id] } }),
                says: 'unblockedUser',
              })
            }
          />
        )}
      />
    </ScrolledPage>
  );
});
