import type { CrewMember } from '@/records';
import { useModeration } from '../chat/profile/useModeration';
import { BottomSheetCrewMemberMore } from './BottomSheetCrewMemberMore';

type MemberMenuProps = {
  crewId: number;
  /** Whose menu is open. */
  member?: CrewMember;
  /** They were sent away. */
  onRemoved: (member: CrewMember) => void;
  onDismiss: () => void;
};

/** What the crew's owner can do about a member: send them away, also for good. */
export function MemberMenu({ crewId, member, onRemoved, onDismiss }: MemberMenuProps) {
  const { id = -1, nickname = '' } = member ?? {};
  const take = useModeration({ id, nickname }, { crew: { id: crewId } });
  if (!member) return null;
  return (
    <BottomSheetCrewMemberMore
      nickname={nickname}
      onCallback={async (action) => {
        if (await take(action === 0 ? 'banFromCrew' : 'block')) onRemoved(member);
      }}
      onDismiss={onDismiss}
    />
  );
}
