import { useNavigation } from '@react-navigation/native';
import { useCallback, useInsertionEffect, useRef, useSyncExternalStore } from 'react';

/**
 * The newest value while the screen is seen, and the last one before it was covered (at first
 * `before`). Legend List measures the rows of a hidden screen as 0 high, and never ends when they
 * change. A screen that comes or goes is drawn anew only if its value has changed meanwhile.
 */
export function useValueWhenFocused<Value>(value: Value, before = value, hasTurn = true): Value {
  const navigation = useNavigation();
  const last = useRef(before);
  const subscribe = useCallback(
    (update: () => void) => navigation.addListener('focus', update),
    [navigation],
  );
  const current = useSyncExternalStore(subscribe, () =>
    hasTurn && navigation.isFocused() ? value : last.current,
  );
  useInsertionEffect(() => {
    last.current = current;
  });
  return current;
}
