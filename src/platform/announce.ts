import { AccessibilityInfo, Platform } from 'react-native';

/** Has a screen reader say it, after what it is saying. Browsers don't know how: there, live regions speak. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibilityWithOptions?.(text, { queue: true });
}

/** For what stands in a live region, too: iPhones alone know none. */
export function announceLive(text: string): void {
  if (Platform.OS === 'ios') announce(text);
}
