import { useSyncExternalStore } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

let isOn = false;
const listeners = new Set<() => void>();
const set = (value: boolean) => {
  isOn = value;
  for (const listener of listeners) listener();
};
// Browsers don't tell, and react-native-web always says yes.
if (Platform.OS !== 'web') {
  AccessibilityInfo.isScreenReaderEnabled().then(set, () => undefined);
  AccessibilityInfo.addEventListener('screenReaderChanged', set);
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Whether VoiceOver or TalkBack is on: nothing may disappear by itself then. */
export const useScreenReader = () => useSyncExternalStore(subscribe, () => isOn);
