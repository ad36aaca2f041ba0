import { useCallback, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { showsRows } from './filterRows';

/** The lower rows of filters give way while one scrolls down. */
export function useFilterRows(blockHeight: number) {
  const [areShown, setAreShown] = useState(true);
  const decidedAt = useRef(0);
  return {
    areShown,
    show: useCallback(() => setAreShown(true), []),
    begin: (y: number) => {
      decidedAt.current = y;
    },
    follow: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
      const { y } = contentOffset;
      const end = contentSize.height - layoutMeasurement.height;
      const shows = showsRows({ y, end, decidedAt: decidedAt.current, blockHeight });
      if (shows === undefined) return;
      decidedAt.current = y;
      setAreShown(shows);
    },
  };
}
