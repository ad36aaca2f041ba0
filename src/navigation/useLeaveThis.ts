import { StackActions, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import type { RootParams } from '@/foundation/routes';
import { leave } from './moves';

/**
 * Returns a function that closes the surrounding screen and no other one, for use after a request
 * or an animation: the user may have moved on or closed it meanwhile. A number closes that many
 * screens of a flow, of which this is the last. A function is called instead if the screen is still
 * on top.
 */
export function useLeaveThis(): (go?: (() => void) | number) => void {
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
      if (typeof go === 'function' && navigation.isFocused()) return go();
      const count = typeof go === 'number' ? Math.max(go, 1) : 1;
      // Without a target, the top screens would be closed.
      const target = navigation.getState()?.key;
      navigation.dispatch({ ...StackActions.pop(count), target });
    },
    [navigation],
  );
}

/** Returns a function that replaces the surrounding screen, even below others. */
export function useReplaceThis() {
  const navigation = useNavigation();
  return useCallback(
    <Name extends keyof RootParams>(route: Name, params: RootParams[Name]) => {
      const target = navigation.getState()?.key;
      navigation.dispatch({ ...StackActions.replace(route, params), target });
    },
    [navigation],
  );
}
