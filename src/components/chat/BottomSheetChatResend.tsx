import { strings } from '@/foundation/strings';
import { OptionSheet, type OptionSheetProps } from '@/ui/sheet/OptionSheet';

type BottomSheetChatResendProps = Omit<OptionSheetProps, 'options'> & {
  /** 0 send it again, 1 drop it. */
  onCallback: (code: 0 | 1) => void;
};

/** What to do with a message that could not be sent. */
export function BottomSheetChatResend({ onCallback, ...props }: BottomSheetChatResendProps) {
  return (
    <OptionSheet
      {...props}
      options={[
        { text: strings.resend, onPress: () => onCallback(0) },
        { text: strings.to_delete, onPress: () => onCallback(1) },
      ]}
    />
  );
}
