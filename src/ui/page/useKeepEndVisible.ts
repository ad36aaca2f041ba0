import { useEffect, useRef } from 'react';
import type { ScrollView } from '../basic/ScrollView';

/**
 * Keeps the last field of a page visible while it has the focus, whether the keyboard opens for it
 * or was open already.
 */
export function useKeepEndVisible(isTyping: boolean) {
  const ref = useRef<ScrollView>(null);
  const showEnd = () => {
    if (isTyping) ref.current?.scrollToEnd();
  };
  useEffect(showEnd, [isTyping]);
  return { ref, onLayout: showEnd };
}
