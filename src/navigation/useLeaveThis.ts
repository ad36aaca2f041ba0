import { CommonActions, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { leave } from './moves';

/**
 * Leaves the screen around the component once what it waited for is done, and no other one: whoever
 * went away meanwhile stays where they are.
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
      // Takes this screen out from under those above it: without a target the top one would go.
      else navigation.dispatch({ ...CommonActions.goBack(), target: navigation.getState()?.key });
    },
    [navigation],
  );
}
