import type { Ref } from 'react';
import {
  PanGestureHandler,
  type PanGestureHandlerProps,
  State,
} from 'react-native-gesture-handler';
import type { Drag } from '../motion/dragResponder';

type PullGestureProps = Pick<
  PanGestureHandlerProps,
  'activeOffsetY' | 'children' | 'enabled' | 'failOffsetY'
> & { ref?: Ref<unknown>; drag: Drag };

/**
 * Drags a sheet by its only child. The phone itself decides between this and the lists and pagers in
 * the sheet, which don't wait for the app.
 *
 * The library's newer `GestureDetector` would load react-native-reanimated, and delay the first sheet.
 */
export const PullGesture = ({ drag, ...props }: PullGestureProps) => (
  <PanGestureHandler
    {...props}
    // Leaves it to a pager.
    failOffsetX={[-10, 10]}
    onGestureEvent={({ nativeEvent }) => drag.move(nativeEvent.translationY)}
    onHandlerStateChange={({ nativeEvent }) => {
      const { oldState, state, translationY, velocityY } = nativeEvent;
      if (oldState !== State.ACTIVE) return;
      if (state === State.END) drag.release(translationY, velocityY / 1000);
      else drag.cancel(translationY);
    }}
  />
);
