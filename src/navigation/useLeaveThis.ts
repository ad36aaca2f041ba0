import { CommonActions, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { leave } from './moves';

/**
 * Returns a function that closes the surrounding screen and no other one, for use after a request:
 * the user may have moved on or closed it meanwhile.
 */
export function useLeaveThis(): (go?: () => void) => void {
  const navigation = useNavigation();
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return useCallback(
    (go = leave) => {
      if (!isOpen.current) return;
      if (navigation.isFocused()) go();
      // Removes this screen from below others: without a target, the top screen would be closed.
      else navigation.dispatch({ ...CommonActions.goBack(), target: navigation.getState()?.key });
    },
    [navigation],
  );
}
