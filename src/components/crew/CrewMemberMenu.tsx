import type { CrewMember } from '@/api/types';
import { strings } from '@/foundation/strings';
import { type MeasureName, useModeration } from '../chat/profile/useModeration';
import { OptionSheet } from '../sheet/OptionSheet';

type CrewMemberMenuProps = {
  crewId: number;
  /** Whose menu is open. */
  member?: CrewMember;
  /** They were sent away. */
  onRemoved: (member: CrewMember) => void;
  onDismiss: () => void;
};

/** What a crew's owner can do about a member: send them away, also for good. */
export function CrewMemberMenu({ crewId, member, onRemoved, onDismiss }: CrewMemberMenuProps) {
  const { id = -1, nickname = '' } = member ?? {};
  const take = useModeration({ id, nickname }, { crew: { id: crewId } });
  if (!member) return null;
  const remove = async (measure: MeasureName) => {
    if (await take(measure)) onRemoved(member);
  };
  return (
    <OptionSheet
      onDismiss={onDismiss}
      options={[
        {
          text: strings.kick,
          question: { alertType: 'crewKickUser', props: { nickname } },
          onPress: () => remove('banFromCrew'),
        },
        {
          text: strings.crew_block,
          question: { alertType: 'crewBlockUser', props: { nickname } },
          onPress: () => remove('block'),
        },
      ]}
    />
  );
}
