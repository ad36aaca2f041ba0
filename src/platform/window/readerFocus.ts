import type { RefObject } from 'react';
import { AccessibilityInfo, type View } from 'react-native';

/**
 * Lets a screen reader continue at a view that has just appeared, which it then reads. The returned
 * function cancels that.
 */
export function continueReadingAt(view: RefObject<View | null>): () => void {
  // In the same task React Native would send this before the view itself exists on the phone
  // (`uiManagerDidSendAccessibilityEvent` in Scheduler.cpp).
  const timer = setTimeout(() => {
    if (view.current) AccessibilityInfo.sendAccessibilityEvent(view.current, 'focus');
  });
  return () => clearTimeout(timer);
}
