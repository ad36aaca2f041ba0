import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

/**
 * The newest value while the screen is seen, and the last one before it was covered. Legend List
 * measures the rows of a hidden screen as 0 high, and never ends when they change.
 */
export function useInSight<Value>(value: Value): Value {
  const isFocused = useIsFocused();
  const [held] = useState({ value });
  if (isFocused) held.value = value;
  return held.value;
}
