import {
  AndroidHaptics,
  ImpactFeedbackStyle,
  impactAsync,
  performAndroidHapticsAsync,
} from 'expo-haptics';
import { Platform } from 'react-native';

/** A light tap to the finger. Android's own kind heeds the user's setting for touch feedback. */
export function lightTap(): void {
  const tap =
    Platform.OS === 'android'
      ? performAndroidHapticsAsync(AndroidHaptics.Context_Click)
      : impactAsync(ImpactFeedbackStyle.Light);
  tap.catch(() => undefined);
}
