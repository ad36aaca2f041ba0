import { useEffect, useReducer, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * The filled sections to draw. One whose list arrives late would push down the sections below it,
 * so it stays hidden until those are below the visible area, or until the page is opened again.
 */
export function useStableSections<Name extends string>(filled: readonly Name[]) {
  const [page] = useState(() => ({
    drawn: [] as readonly Name[],
    tops: new Map<Name, number>(),
    scrolled: 0,
    height: 0,
  }));
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  const isInSight = (name: Name) =>
    page.drawn.includes(name) && (page.tops.get(name) ?? 0) < page.scrolled + page.height;
  const shown = filled.filter(
    (name, index) => page.drawn.includes(name) || !filled.slice(index + 1).some(isInSight),
  );
  const isHolding = shown.length < filled.length;
  useEffect(() => {
    page.drawn = shown;
  });
  return {
    shown,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      page.scrolled = nativeEvent.contentOffset.y;
      if (isHolding) rerender();
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      page.height = nativeEvent.layout.height;
    },
    keepTop: (name: Name, { nativeEvent }: LayoutChangeEvent) => {
      page.tops.set(name, nativeEvent.layout.y);
    },
  };
}
