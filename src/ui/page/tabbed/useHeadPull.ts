import { useState } from 'react';
import { PanResponder, Platform, type ViewProps, type ViewStyle } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import type { SharedScroll } from './SharedScroll';

/** From here on a finger pulls and doesn't press. */
const SLIPPED = 5;
/** Pulled so far down, a list that stands at its start is loaded anew. */
const ENOUGH = 80;
/** The browser itself moves photos in the head to the side, and nothing up or down. */
const sideways = { touchAction: 'pan-x' } as ViewStyle;

/** On iPhones and in browsers a finger or a wheel on the head moves it too, and the lists with it. */
export function useHeadPull(scroll: SharedScroll) {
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
