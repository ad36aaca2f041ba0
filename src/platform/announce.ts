import { AccessibilityInfo, Platform } from 'react-native';

/** Has a screen reader say it, after what it is saying. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibilityWithOptions?.(text, { queue: true });
}

/** For what browsers say by themselves, as it has the role of an alert or a log. */
export const announceOnPhones = announce;

/** For what stands in a live region, too: iPhones alone know none. */
export function announceLive(text: string): void {
  if (Platform.OS === 'ios') announce(text);
}
