import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { strings } from '@/foundation/strings';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { CoachMark, CoachMarks } from '@/ui/modal/CoachMark';
import { useHeaderHeight } from '@/ui/page/HeaderBand';
import { BUTTON_GAP } from './CrewChatHeader';

type PinHintProps = {
  /** The space between the header's buttons. */
  gap?: number;
  isTouched?: boolean;
  onClosed: () => void;
};

/** A hint that points at the button for pinned messages, the third from the end of the header. */
export function PinHint({ gap = BUTTON_GAP, ...props }: PinHintProps) {
  const { top } = useSafeAreaInsets();
  const header = useHeaderHeight() - top;
  const { width } = useWindowDimensions();
  const end = 78 + 2 * gap;
  return (
    <CoachMarks {...props}>
      <CoachMark
        text={strings.tooltip_pin_message}
        place={{ top: header, end, maxWidth: width - end }}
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
