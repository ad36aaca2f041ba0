import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, ViewStyle } from 'react-native';

/** Rows take their places one after the other, and the footer after them. */
const SETTLING = 500;

type EmptyPlace = {
  list: RefObject<LegendListRef | null>;
  offset: RefObject<number>;
  scrollTo: (offset: number) => void;
  /** Below a head that several lists share, this is for the head to decide. */
  toRows?: () => void;
};

/**
 * A list that loses its rows goes back to where they began, and no further: whoever has pressed
 * something in its header still finds it in the same place.
 */
export function useEmptyPlace(isEmpty: boolean, { list, offset, scrollTo, toRows }: EmptyPlace) {
  const headerHeight = useRef(0);
  const [room, setRoom] = useState<ViewStyle>();
  useLayoutEffect(() => {
    if (!isEmpty) {
      const timer = setTimeout(() => setRoom(undefined), SETTLING);
      return () => clearTimeout(timer);
    }
    if (toRows) return toRows();
    const place = Math.max(0, Math.min(offset.current, headerHeight.current));
    const height = list.current?.getState().scrollLength ?? 0;
    setRoom(place > 0 ? { minHeight: place + height } : undefined);
    const frame = requestAnimationFrame(() => scrollTo(place));
    return () => cancelAnimationFrame(frame);
  }, [isEmpty, toRows, list, offset, scrollTo]);
  const measureHeader = ({ nativeEvent }: LayoutChangeEvent) => {
    headerHeight.current = nativeEvent.layout.height;
  };
  return { room, measureHeader };
}
