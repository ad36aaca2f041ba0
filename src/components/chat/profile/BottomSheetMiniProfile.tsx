import { useState } from 'react';
import { SheetFrame } from '@/ui/sheet/SheetFrame';
import { MiniProfile, type MiniProfileProps } from './MiniProfile';

type BottomSheetMiniProfileProps = Omit<MiniProfileProps, 'onLeave' | 'onRemoved'> & {
  /** The member has been removed from the chat. Left out, the sheet closes then. */
  onRemoved?: MiniProfileProps['onRemoved'];
  onDismiss: () => void;
};

/** A member's short profile over the chat. It closes with whatever leads away from the member. */
export function BottomSheetMiniProfile({
  onRemoved,
  onDismiss,
  ...profile
}: BottomSheetMiniProfileProps) {
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  return (
    <SheetFrame isVisible={isVisible} hasRoundTop={false} onScreenBlur={close} onClosed={onDismiss}>
      <MiniProfile {...profile} onLeave={close} onRemoved={onRemoved ?? close} />
    </SheetFrame>
  );
}
