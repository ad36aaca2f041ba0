import {
  createNavigationContainerRef,
  type NavigationAction,
  NavigationContext,
  type NavigationState,
} from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import type { RootParams } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';

/** The app's navigation container, for whatever moves the app without standing in a screen. */
export const navigationRef = createNavigationContainerRef<RootParams>();

/** What a screen's `navigation` and the container have in common. */
export type NavigationHandle = {
  dispatch(action: NavigationAction): void;
  getState(): NavigationState | undefined;
  /** Only the container has it: its `getState` knows nothing before the first move. */
  getRootState?(): NavigationState | undefined;
};

export const stateOf = (handle: NavigationHandle) => handle.getRootState?.() ?? handle.getState();

/** The handle of the screen around the component, or the container's where there is none. */
export function useNavigationHandle(): NavigationHandle {
  return useContext(NavigationContext) ?? navigationRef;
}

/** Tells when the screen around the component loses focus. Outside every screen it never does. */
export function useScreenBlur(onBlur: () => void): void {
  const screen = useContext(NavigationContext);
  const tell = useEvent(onBlur);
  useEffect(() => screen?.addListener('blur', () => tell()), [screen]);
}
