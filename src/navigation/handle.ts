import {
  createNavigationContainerRef,
  type NavigationAction,
  NavigationContext,
  type NavigationState,
} from '@react-navigation/native';
import { useCallback, useContext, useEffect, useSyncExternalStore } from 'react';
import type { RootParams } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';

/**
 * The app's navigation container, for code outside of any screen. What may run after Android has
 * closed the app's views reads from `navigationRef.current`: the methods of `navigationRef` itself log
 * an error then.
 */
export const navigationRef = createNavigationContainerRef<RootParams>();

const listeners = new Set<() => void>();
// The library keeps only listeners that were added before the container was first drawn, such as this
// one: the others end when Android closes the app's views.
navigationRef.addListener('state', () => {
  for (const tell of listeners) tell();
});

/** Calls `listener` after each navigation, for as long as the app's code runs. */
export const onNavigation = (listener: () => void) => listeners.add(listener);

/** What a screen's `navigation` and the container have in common. */
export type NavigationHandle = {
  dispatch(action: NavigationAction): void;
  getState(): NavigationState | undefined;
  /** Only on the container, whose `getState` is undefined before the first navigation. */
  getRootState?(): NavigationState | undefined;
};

export const stateOf = (handle: NavigationHandle) => handle.getRootState?.() ?? handle.getState();

/** The navigation handle of the surrounding screen, or the container's outside of any screen. */
export function useNavigationHandle(): NavigationHandle {
  return useContext(NavigationContext) ?? navigationRef;
}

function useScreenEvent(event: 'blur' | 'focus', listener: () => void): void {
  const screen = useContext(NavigationContext);
  const handle = useEvent(listener);
  useEffect(() => screen?.addListener(event, () => handle()), [screen, event]);
}

/** Calls `onBlur` when the surrounding screen loses focus. Never called outside of any screen. */
export const useScreenBlur = (onBlur: () => void) => useScreenEvent('blur', onBlur);

/** Calls `onFocus` when the surrounding screen gets the focus back. */
export const useScreenFocus = (onFocus: () => void) => useScreenEvent('focus', onFocus);

/** Whether the surrounding screen is on top. Always true outside of any screen. */
export function useIsScreenOnTop(): boolean {
  const screen = useContext(NavigationContext);
  const subscribe = useCallback(
    (tell: () => void) => {
      const stops = [screen?.addListener('focus', tell), screen?.addListener('blur', tell)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [screen],
  );
  return useSyncExternalStore(subscribe, () => screen?.isFocused() ?? true);
}
