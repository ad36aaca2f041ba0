import { useState } from 'react';
import { Platform, type ViewProps, type ViewStyle } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { dragResponder } from '../../motion/dragResponder';
import type { SharedScroll } from './SharedScroll';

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
  const cancel = useEvent(() => scroll.align());
  const release = useEvent((dy: number) => {
    if (pull.from <= 0 && dy >= ENOUGH) scroll.refresh();
    cancel();
  });
  const [handlers] = useState(() => dragResponder({ begin, move, release, cancel }));
  const turn = useEvent(({ deltaY }: WheelEvent) => scroll.pullTo(scroll.offset + deltaY));
  return Platform.select<ViewProps>({
    ios: handlers,
    web: { ...handlers, ...({ onWheel: turn } as object), style: sideways },
  });
}
