import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import {
  deleteCrewsCrewidMembersBlock,
  getCrewsCrewidBlockedMembers,
  getCrewsCrewidMembers,
} from '@/api/crews';
import { CrewMemberListItem } from '@/components/crew/CrewMemberListItem';
import { MemberMenu } from '@/components/crew/MemberMenu';
import { UserBlockedListItem } from '@/components/user/UserBlockedListItem';
import { useUnblock } from '@/components/user/useUnblock';
import {
  SCREEN_CREW_SETTING_MEMBER,
  SCREEN_CREW_SETTING_MEMBER_BLOCKED,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import type { CrewMember } from '@/records';
import { mergeById, removeById } from '@/stores/merge';
import { usePagedList } from '@/stores/usePagedList';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { PagedListView } from '@/ui/list/PagedListView';
import { useLeaveOnRefusal } from '@/ui/list/useLeaveOnRefusal';
import { useListFailure } from '@/ui/list/useListFailure';
import { ScrolledPage } from '@/ui/page/ScrolledPage';

const always = () => true;

/** The members of a crew. Its owner can remove and block them. */
export const CrewSettingMemberScreen = observer(function CrewSettingMemberScreen() {
  const [{ crewData }] = useScreenParams(SCREEN_CREW_SETTING_MEMBER);
  const crewId = crewData?.id ?? -1;
  const [selected, setSelected] = useState<CrewMember>();
  const members = usePagedList<CrewMember>({
    name: 'getCrewsCrewidMembers',
    read: (config) => getCrewsCrewidMembers(crewId, config),
    onFailure: useLeaveOnRefusal(always),
  });
  // The user can change their own profile from here.
  useRecordEvent('member', (me) => members.change((items) => mergeById(items, me)));
  return (
    <ScrolledPage title={strings.joined_member}>
      <PagedListView
        id="members"
        list={members}
        emptyText=""
        estimatedItemSize={64}
        renderItem={({ item }) => (
          <CrewMemberListItem
            data={item}
            isCrewOwner={crewData?.is_crew_owner}
            handlePressBtnCallback={setSelected}
          />
        )}
      />
      <MemberMenu
        crewId={crewId}
        member={selected}
        onRemoved={({ id }) => members.change((items) => removeById(items, id))}
        onDismiss={() => setSelected(undefined)}
      />
    </ScrolledPage>
  );
});

/** People blocked by a crew, with a button that unblocks them. */
export const CrewSettingMemberBlockedScreen = observer(function CrewSettingMemberBlockedScreen() {
  const [{ crewData }] = useScreenParams(SCREEN_CREW_SETTING_MEMBER_BLOCKED);
  const crewId = crewData?.id ?? -1;
  const blocked = usePagedList<CrewMember>(
    {
      name: 'getCrewsCrewidBlockedMembers',
      read: (config) => getCrewsCrewidBlockedMembers(crewId, config),
      onFailure: useListFailure(),
    },
    // This endpoint expects a page number, although later pages come from `next`.
    { page: 1 },
  );
  const release = useUnblock(blocked, {
    name: 'deleteCrewsCrewidMembersBlock',
    send: (userId) => (config) =>
      deleteCrewsCrewidMembersBlock(crewId, { ...config, data: { user_ids: [userId] } }),
  });
  return (
    <ScrolledPage title={strings.crew_blocked_member}>
      <PagedListView
        id="blocked-members"
        list={blocked}
        emptyText={strings.crew_blocked_member_list_empty}
        drawing="person"
        estimatedItemSize={64}
        renderItem={({ item }) => (
          <UserBlockedListItem data={item} handlePressBtnRelease={release} />
        )}
      />
    </ScrolledPage>
  );
});
