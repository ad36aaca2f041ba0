import { useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

/**
 * Keeps the field at the end of a page in sight: when the keyboard takes room from what scrolls, and
 * when it was there already for another field.
 */
export function useEndInSight(isTyping: boolean) {
  const ref = useRef<ScrollView>(null);
  const showEnd = () => {
    if (isTyping) ref.current?.scrollToEnd();
  };
  useEffect(showEnd, [isTyping]);
  return { ref, onLayout: showEnd };
}
