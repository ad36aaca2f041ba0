import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, ViewStyle } from 'react-native';

/** Milliseconds after which new rows, and the footer below them, are laid out. */
const LAYOUT_TIME = 500;

type ScrollOptions = {
  list: RefObject<LegendListRef | null>;
  offset: RefObject<number>;
  scrollTo: (offset: number) => void;
  /** Replaces the scrolling for lists below a shared header, which has to stay in place. */
  scrollToRows?: () => void;
};

/**
 * When a list loses its rows, scrolls back to where they began, but no further: a control in the
 * header that the user has just pressed stays in place.
 */
export function useScrollWhenEmptied(
  isEmpty: boolean,
  { list, offset, scrollTo, scrollToRows }: ScrollOptions,
) {
  const headerHeight = useRef(0);
  const [heightStyle, setHeightStyle] = useState<ViewStyle>();
  useLayoutEffect(() => {
    if (!isEmpty) {
      const timer = setTimeout(() => setHeightStyle(undefined), LAYOUT_TIME);
      return () => clearTimeout(timer);
    }
    if (scrollToRows) return scrollToRows();
    const place = Math.max(0, Math.min(offset.current, headerHeight.current));
    const height = list.current?.getState().scrollLength ?? 0;
    setHeightStyle(place > 0 ? { minHeight: place + height } : undefined);
    const frame = requestAnimationFrame(() => scrollTo(place));
    return () => cancelAnimationFrame(frame);
  }, [isEmpty, scrollToRows, list, offset, scrollTo]);
  const measureHeader = ({ nativeEvent }: LayoutChangeEvent) => {
    headerHeight.current = nativeEvent.layout.height;
  };
  return { heightStyle, measureHeader };
}
