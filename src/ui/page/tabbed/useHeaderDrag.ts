import { useState } from 'react';
import { PanResponder, Platform, type ViewProps, type ViewStyle } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import type { SharedScroll } from './SharedScroll';

/** The distance after which a touch becomes a drag. */
const SLIPPED = 5;
/** Pulling this far down refreshes a list that is at its top. */
const ENOUGH = 80;
/** Lets the browser scroll photos in the header sideways, but nothing vertically. */
const sideways = { touchAction: 'pan-x' } as ViewStyle;

/**
 * On iOS and in browsers, lets the user scroll the current list by dragging the header, or with the
 * mouse wheel over it.
 */
export function useHeaderDrag(scroll: SharedScroll) {
  const [pull] = useState({ from: 0 });
  const begin = useEvent(() => {
    pull.from = scroll.offset;
  });
  const move = useEvent((dy: number) => scroll.pullTo(pull.from - dy));
  const end = useEvent(() => scroll.align());
  const letGo = useEvent((dy: number) => {
    if (pull.from <= 0 && dy >= ENOUGH) scroll.refresh();
    end();
  });
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        Math.abs(dy) > SLIPPED && Math.abs(dy) > Math.abs(dx),
      onPanResponderGrant: begin,
      onPanResponderMove: (_, { dy }) => move(dy),
      onPanResponderRelease: (_, { dy }) => letGo(dy),
      onPanResponderTerminate: end,
    }),
  );
  const turn = useEvent(({ deltaY }: WheelEvent) => scroll.pullTo(scroll.offset + deltaY));
  return Platform.select<ViewProps>({
    ios: panHandlers,
    web: { ...panHandlers, ...({ onWheel: turn } as object), style: sideways },
  });
}
