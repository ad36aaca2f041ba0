import { useFocusEffect } from '@react-navigation/native';
import { useEvent } from '@/foundation/useEvent';
import { useForegroundWhenFocused } from './useForegroundWhenFocused';

/**
 * Calls `act` whenever the screen becomes visible: when it gets the focus, and when the app returns
 * to the foreground.
 */
export function useWhenSeen(act: () => unknown): void {
  const actNow = useEvent(() => {
    act();
  });
  useFocusEffect(actNow);
  useForegroundWhenFocused(actNow);
}
