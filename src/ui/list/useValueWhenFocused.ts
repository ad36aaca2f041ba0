import { useNavigation } from '@react-navigation/native';
import { useCallback, useInsertionEffect, useRef, useSyncExternalStore } from 'react';

/**
 * Returns the latest value while the screen is focused, and otherwise the last one from before (at
 * first `before`). Legend List measures the rows of a hidden screen as 0 high, and gets into an
 * endless loop when they change. A change of focus re-renders the screen only if the value has
 * changed.
 */
export function useValueWhenFocused<Value>(
  value: Value,
  before = value,
  isCurrentTab = true,
): Value {
  const navigation = useNavigation();
  const last = useRef(before);
  const subscribe = useCallback(
    (update: () => void) => navigation.addListener('focus', update),
    [navigation],
  );
  const current = useSyncExternalStore(subscribe, () =>
    isCurrentTab && navigation.isFocused() ? value : last.current,
  );
  useInsertionEffect(() => {
    last.current = current;
  });
  return current;
}
