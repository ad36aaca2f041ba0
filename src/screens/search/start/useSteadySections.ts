import { useEffect, useReducer, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Which of the filled sections are drawn. One whose list comes late would push down what stands below
 * it: it waits until that is out of sight, or until the page is opened anew.
 */
export function useSteadySections<Name extends string>(filled: readonly Name[]) {
  const [page] = useState(() => ({
    drawn: [] as readonly Name[],
    tops: new Map<Name, number>(),
    scrolled: 0,
    height: 0,
  }));
  const [, lookAgain] = useReducer((count: number) => count + 1, 0);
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
      if (isHolding) lookAgain();
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      page.height = nativeEvent.layout.height;
    },
    keepTop: (name: Name, { nativeEvent }: LayoutChangeEvent) => {
      page.tops.set(name, nativeEvent.layout.y);
    },
  };
}
