/*
 * Translates the props of a typed bottom sheet into those of `SheetFrame`, and lets
 * `sheetContents.draw` fill the frame with the content for `sheetType`. The component holds no
 * state: the parent owns `isVisible` and learns of a closing through `onRequestClose` and
 * `onDismiss`. A result from the content goes to `onCallback` and leaves the sheet open until the
 * parent hides it.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { SheetFrame } from './SheetFrame';
import {
  type SheetContentProps,
  type SheetContents,
  type SheetProps,
  type SheetResult,
  type SheetType,
  sheetContents,
} from './sheetContents';

/**
 * `props` may be left out only for a sheet type whose `SheetProps` admit undefined; for the others
 * the compiler demands it.
 */
export type BottnomSheetProps<Type extends SheetType> = {
  isVisible: boolean;
  sheetType: Type;
  onCallback?: (result: SheetResult<Type>) => void;
  /** The sheet has closed, or asks to be closed. */
  onRequestClose?: () => void;
  /** The sheet has gone. */
  onDismiss?: () => void;
  isSwipeable?: boolean;
  /** Only the handle bar can be dragged: the content scrolls. */
  isSwipeableHeader?: boolean;
  isRoundHeader?: boolean;
  isDimmedClose?: boolean;
  isAutoRouteChangeClose?: boolean;
  isUseSafeAreaBottom?: boolean;
  isRenderModal?: boolean;
  bottomSheetStyle?: StyleProp<ViewStyle>;
} & (undefined extends SheetProps<Type>
  ? { props?: SheetProps<Type> }
  : { props: SheetProps<Type> });

/** Stays mounted and shows one of the sheets while `isVisible`. It never closes itself. */
export function BottnomSheet<Type extends SheetType>({
  isVisible,
  sheetType,
  props,
  onCallback,
  onRequestClose,
  onDismiss,
  isSwipeable = true,
  isSwipeableHeader = false,
  isRoundHeader = true,
  isDimmedClose = true,
  isAutoRouteChangeClose = true,
  isUseSafeAreaBottom = false,
  isRenderModal = true,
  bottomSheetStyle,
}: BottnomSheetProps<Type>) {
  const close = () => onRequestClose?.();
  // Counts only while `isSwipeableHeader` is off. That flag wins, giving 'bar' even if
  // `isSwipeable` is false.
  const whole = isSwipeable ? 'panel' : undefined;
  const given: SheetContentProps<Type> = {
    props: props as SheetProps<Type>,
    onCallback: (result) => onCallback?.(result),
  };
  return (
    <SheetFrame
      isVisible={isVisible}
      onClosed={() => {
        // `onRequestClose` can run twice for one closing, on the screen blur and again here, so
        // the parent's handler must bear repetition.
        close();
        onDismiss?.();
      }}
      onScreenBlur={isAutoRouteChangeClose ? close : undefined}
      draggable={isSwipeableHeader ? 'bar' : whole}
      canPressAway={isDimmedClose}
      hasRoundTop={isRoundHeader}
      keepsOwnBottom={isUseSafeAreaBottom}
      isInWindow={isRenderModal}
      style={bottomSheetStyle}
    >
      {sheetContents.draw(sheetType, given as SheetContents[Type])}
    </SheetFrame>
  );
}
