import { useFocusEffect, useScrollToTop } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type Scrollable = { scrollToOffset(to: { offset: number; animated?: boolean }): unknown };

/** Scrolls to the top, and ignores a list that can't. */
function toTop(list: Scrollable | null, animated: boolean) {
  try {
    Promise.resolve(list?.scrollToOffset({ offset: 0, animated })).catch(() => undefined);
  } catch {
    // A list without rows may refuse.
  }
}

/**
 * The top of a screen's list: a second press on its tab leads there, and a list that was left while
 * it was pulled down stands there again when the screen comes back.
 */
export function useListTop<List extends Scrollable>() {
  const list = useRef<List>(null);
  const offset = useRef(0);
  const [press] = useState(() => ({
    current: { scrollToTop: () => toTop(list.current, true) },
  }));
  useScrollToTop(press);
  useFocusEffect(
    useCallback(() => {
      if (offset.current < 0) toTop(list.current, false);
    }, []),
  );
  const scrollToTop = useCallback((animated = true) => toTop(list.current, animated), []);
  const keepOffset = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
  }, []);
  return { list, offset, keepOffset, scrollToTop };
}
