import { AccessibilityInfo } from 'react-native';

/** Has a screen reader say it, after what it is saying. Browsers don't know how: there, live regions speak. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibilityWithOptions?.(text, { queue: true });
}
