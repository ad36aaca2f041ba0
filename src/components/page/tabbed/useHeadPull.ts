import { useState } from 'react';
import { PanResponder, Platform } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import type { SharedScroll } from './SharedScroll';

/** From here on a finger pulls and doesn't press. */
const SLIPPED = 5;

/** On iPhones a finger on the head moves it too, and the lists with it. */
export function useHeadPull(scroll: SharedScroll) {
  const [pull] = useState({ from: 0 });
  const begin = useEvent(() => {
    pull.from = scroll.offset;
  });
  const move = useEvent((dy: number) => scroll.pullTo(pull.from - dy));
  const end = useEvent(() => scroll.align());
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        Math.abs(dy) > SLIPPED && Math.abs(dy) > Math.abs(dx),
      onPanResponderGrant: begin,
      onPanResponderMove: (_, { dy }) => move(dy),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    }),
  );
  return Platform.OS === 'ios' ? panHandlers : undefined;
}
