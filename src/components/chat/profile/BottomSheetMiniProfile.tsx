import { useState } from 'react';
import { SheetFrame } from '@/ui/sheet/SheetFrame';
import { MiniProfile, type MiniProfileProps } from './MiniProfile';

type BottomSheetMiniProfileProps = Omit<MiniProfileProps, 'onLeave' | 'onRemoved'> & {
  /** Called after the member was removed from the chat. By default the sheet closes. */
  onRemoved?: MiniProfileProps['onRemoved'];
  onDismiss: () => void;
};

/** A member's mini profile as a sheet above the chat. It closes when another screen opens. */
export function BottomSheetMiniProfile({
  onRemoved,
  onDismiss,
  ...profile
}: BottomSheetMiniProfileProps) {
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  return (
    <SheetFrame
      isVisible={isVisible}
      hasRoundTop={false}
      onScreenBlur={close}
      onClosed={onDismiss}
      // As the foot, so that toasts appear above it instead of over its buttons.
      foot={<MiniProfile {...profile} onLeave={close} onRemoved={onRemoved ?? close} />}
    />
  );
}
