import { strings } from '@/foundation/strings';
import { OptionSheet, type OptionSheetProps } from '@/ui/sheet/OptionSheet';

type BottomSheetChatResendProps = Omit<OptionSheetProps, 'options'> & {
  /** 0 resend, 1 delete. */
  onCallback: (code: 0 | 1) => void;
};

/** The menu of a message that could not be sent. */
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
