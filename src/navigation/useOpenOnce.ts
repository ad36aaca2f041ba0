import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';

/** Opens a screen, and nothing more until the screen around has the focus again. */
export function useOpenOnce(): (open: () => void) => void {
  const navigation = useNavigation();
  const [guard] = useState(() => {
    let stopWaiting: (() => void) | undefined;
    const reset = () => {
      stopWaiting?.();
      stopWaiting = undefined;
    };
    return {
      reset,
      once: (open: () => void) => {
        if (stopWaiting) return;
        stopWaiting = navigation.addListener('focus', reset);
        open();
      },
    };
  });
  useEffect(() => guard.reset, [guard]);
  return guard.once;
}
