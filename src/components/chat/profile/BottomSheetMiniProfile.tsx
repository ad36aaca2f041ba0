import { useState } from 'react';
import { BottnomSheet } from '@/ui/sheet/BottnomSheet';
import type { SheetProps } from '@/ui/sheet/sheetContents';

type BottomSheetMiniProfileProps = SheetProps<'miniProfile'> & { onDismiss: () => void };

/** A member's short profile over the chat. It closes with whatever leads away from the member. */
export function BottomSheetMiniProfile({ onDismiss, ...props }: BottomSheetMiniProfileProps) {
  const [isOpen, setIsOpen] = useState(true);
  const close = () => setIsOpen(false);
  return (
    <BottnomSheet
      isVisible={isOpen}
      sheetType="miniProfile"
      props={props}
      isSwipeable={false}
      isRoundHeader={false}
      onCallback={close}
      onRequestClose={close}
      onDismiss={onDismiss}
    />
  );
}
