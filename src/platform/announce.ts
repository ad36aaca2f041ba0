import { AccessibilityInfo, Platform } from 'react-native';

/** Announces a text through the screen reader, after what it is reading. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibilityWithOptions?.(text, { queue: true });
}

/** For elements with the role "alert" or "log", which browsers announce by themselves. */
export const announceOnPhones = announce;

/** For text in a live region, which all systems but iOS announce by themselves. */
export function announceLive(text: string): void {
  if (Platform.OS === 'ios') announce(text);
}
