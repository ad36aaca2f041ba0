import { observable, runInAction } from 'mobx';
import { useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { showsRows } from './filterRows';

/**
 * Hides the lower filter rows while the user scrolls down. Only the observer that reads `areShown`
 * re-renders, because the first frames of a scroll are busy already.
 */
export function useFilterRows(blockHeight: number) {
  const [shown] = useState(() => observable.box(true));
  const setShown = (areShown: boolean) => runInAction(() => shown.set(areShown));
  const decidedAt = useRef(0);
  return {
    get areShown() {
      return shown.get();
    },
    show: useEvent(() => setShown(true)),
    setScrollStart: (y: number) => {
      decidedAt.current = y;
    },
    onScroll: useEvent(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
      const { y } = contentOffset;
      const end = contentSize.height - layoutMeasurement.height;
      const shows = showsRows({ y, end, decidedAt: decidedAt.current, blockHeight });
      if (shows === undefined) return;
      decidedAt.current = y;
      setShown(shows);
    }),
  };
}
