import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomStatusBar } from '../basic/CustomStatusBar';
import { CoachMark, CoachMarks } from './CoachMark';
import type { ModalContentProps } from './modalContents';

/** Shows where a crew's chat keeps its pinned messages. */
export function CrewChatTooltip({ onRequestClose }: ModalContentProps<'crewChatTooltip'>) {
  return (
    <CoachMarks onClosed={() => onRequestClose()}>
      <CustomStatusBar barStyle="dark-content" backgroundColor={colors.$black} />
      <CoachMark
        text={strings.tooltip_pin_message}
        place={{ top: 52, end: 54 }}
        arrow={{ top: -10, end: 8 }}
      />
    </CoachMarks>
  );
}
