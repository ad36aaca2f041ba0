import { useFocusEffect } from '@react-navigation/native';
import { useEvent } from '@/foundation/useEvent';
import { useReturnInSight } from './useReturnInSight';

/** Acts each time that somebody comes to see the screen: from another one, or from another app. */
export function useEachLook(act: () => unknown): void {
  const look = useEvent(() => {
    act();
  });
  useFocusEffect(look);
  useReturnInSight(look);
}
