import { strings } from '@/foundation/strings';
import { OptionSheet } from '@/ui/sheet/OptionSheet';

type BottomSheetCrewMemberMoreProps = {
  nickname: string;
  /** 0 remove, 1 block; the user has confirmed either. */
  onCallback: (action: 0 | 1) => void;
  onDismiss: () => void;
};

/** The owner's menu for a crew member. */
export const BottomSheetCrewMemberMore = ({
  nickname,
  onCallback,
  onDismiss,
}: BottomSheetCrewMemberMoreProps) => (
  <OptionSheet
    onDismiss={onDismiss}
    options={[
      {
        text: strings.kick,
        question: { alertType: 'crewKickUser', props: { nickname } },
        onPress: () => onCallback(0),
      },
      {
        text: strings.crew_block,
        question: { alertType: 'crewBlockUser', props: { nickname } },
        onPress: () => onCallback(1),
      },
    ]}
  />
);
