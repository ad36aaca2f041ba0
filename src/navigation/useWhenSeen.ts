import { useFocusEffect } from '@react-navigation/native';
import { useEvent } from '@/foundation/useEvent';
import { useForegroundWhenFocused } from './useForegroundWhenFocused';

/** Acts each time that somebody comes to see the screen: from another one, or from another app. */
export function useWhenSeen(act: () => unknown): void {
  const look = useEvent(() => {
    act();
  });
  useFocusEffect(look);
  useForegroundWhenFocused(look);
}
