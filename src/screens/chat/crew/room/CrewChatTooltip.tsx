import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { strings } from '@/foundation/strings';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { CoachMark, CoachMarks } from '@/ui/modal/CoachMark';
import { useHeaderHeight } from '@/ui/page/HeaderBand';

/** A hint that points at the button for pinned messages. */
export function PinHint(props: { isTouched?: boolean; onClosed: () => void }) {
  const { top } = useSafeAreaInsets();
  const header = useHeaderHeight() - top;
  return (
    <CoachMarks {...props}>
      <CoachMark
        text={strings.tooltip_pin_message}
        place={{ top: header, end: 102, width: 190 }}
        arrow={{ top: -10, end: 8 }}
      />
    </CoachMarks>
  );
}

/** The same hint as a window of its own. */
export function CrewChatTooltip({ onRequestClose }: { onRequestClose: () => void }) {
  return (
    <>
      <CustomStatusBar barStyle="dark-content" />
      <PinHint onClosed={onRequestClose} />
    </>
  );
}
