import type { CrewMember } from '@/records';
import { useModeration } from '../chat/profile/useModeration';
import { BottomSheetCrewMemberMore } from './BottomSheetCrewMemberMore';

type MemberMenuProps = {
  crewId: number;
  /** The member whose menu is open. */
  member?: CrewMember;
  /** Called after the member was removed or blocked. */
  onRemoved: (member: CrewMember) => void;
  onDismiss: () => void;
};

/** The owner's menu for a member: remove or block them. */
export function MemberMenu({ crewId, member, onRemoved, onDismiss }: MemberMenuProps) {
  const { id = -1, nickname = '' } = member ?? {};
  const moderate = useModeration({ id, nickname }, { crew: { id: crewId } });
  if (!member) return null;
  return (
    <BottomSheetCrewMemberMore
      nickname={nickname}
      onCallback={async (action) => {
        if (await moderate(action === 0 ? 'banFromCrew' : 'block')) onRemoved(member);
      }}
      onDismiss={onDismiss}
    />
  );
}
