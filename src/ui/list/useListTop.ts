import { useFocusEffect, useScrollToTop } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type Scrollable = { scrollToOffset(to: { offset: number; animated?: boolean }): unknown };

/** Scrolls to the top, if the list can scroll. */
function toTop(list: Scrollable | null, animated: boolean) {
  try {
    Promise.resolve(list?.scrollToOffset({ offset: 0, animated })).catch(() => undefined);
  } catch {
    // A list without rows may throw.
  }
}

/**
 * Scrolls a screen's list to its top when the current tab is pressed again, and when the screen
 * returns after it was left during a pull.
 */
export function useListTop<List extends Scrollable>() {
  const list = useRef<List>(null);
  const offset = useRef(0);
  // `useScrollToTop` expects a ref. The list itself may throw while it has no rows.
  const [tabPress] = useState(() => ({
    current: { scrollToTop: () => toTop(list.current, true) },
  }));
  useScrollToTop(tabPress);
  useFocusEffect(
    useCallback(() => {
      // A pull that was interrupted would leave a gap above the list.
      if (offset.current < 0) toTop(list.current, false);
    }, []),
  );
  const scrollToTop = useCallback((animated = true) => toTop(list.current, animated), []);
  const keepOffset = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
  }, []);
  return { list, offset, keepOffset, scrollToTop };
}
