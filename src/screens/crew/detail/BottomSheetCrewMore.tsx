import { strings } from '@/foundation/strings';
import { OptionSheet } from '@/ui/sheet/OptionSheet';

type BottomSheetCrewMoreProps = {
  isCrewOwner: boolean;
  /** Whether notifications of the crew are on. */
  isNotification: boolean;
  /**
   * 0 toggle notifications; 1 open the settings, or leave the crew for members who don't own it; 2
   * edit.
   */
  onCallback: (action: 0 | 1 | 2) => void;
  onDismiss: () => void;
};

/** The crew's menu for members, with more options for its owner. */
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
