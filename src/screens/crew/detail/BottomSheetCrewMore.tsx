import { strings } from '@/foundation/strings';
import { OptionSheet } from '@/ui/sheet/OptionSheet';

type BottomSheetCrewMoreProps = {
  isCrewOwner: boolean;
  /** Whether the user hears of the crew. */
  isNotification: boolean;
  /** 0 hear of it or no longer; 1 run it or, for other members, leave it; 2 edit it. */
  onCallback: (action: 0 | 1 | 2) => void;
  onDismiss: () => void;
};

/** What a member can do about the crew, and what only its owner can. */
export const BottomSheetCrewMore = ({
  isCrewOwner,
  isNotification,
  onCallback,
  onDismiss,
}: BottomSheetCrewMoreProps) => (
  <OptionSheet
    onDismiss={onDismiss}
    options={[
      {
        text: strings.crew_notification,
        isOn: isNotification,
        question: isNotification ? { alertType: 'crewNotificationTurnoff' } : undefined,
        onPress: () => onCallback(0),
      },
      isCrewOwner && { text: strings.setting_up, onPress: () => onCallback(1) },
      !isCrewOwner && {
        text: strings.crew_leave,
        question: { alertType: 'crewLeave' },
        onPress: () => onCallback(1),
      },
      isCrewOwner && { text: strings.to_edit, onPress: () => onCallback(2) },
    ]}
  />
);
