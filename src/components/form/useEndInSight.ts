import { useRef } from 'react';
import type { ScrollView } from 'react-native';

/** Keeps the field at the end of a page in sight when the keyboard takes room from what scrolls. */
export function useEndInSight(isTyping: boolean) {
  const ref = useRef<ScrollView>(null);
  const onLayout = () => {
    if (isTyping) ref.current?.scrollToEnd();
  };
  return { ref, onLayout };
}
