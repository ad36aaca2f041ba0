import type { ParamListBase } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { Platform } from 'react-native';

/** Longer than any transition, in milliseconds. */
const TRANSITION_OVER = 800;

const HasSlidIn = createContext(true);

/**
 * Whether the surrounding screen has finished its transition. Before, phones can open neither a
 * window nor the keyboard. Browsers have no transitions.
 */
export const useHasSlidIn = (): boolean => useContext(HasSlidIn);

type WatchedScreen = {
  navigation: Pick<NativeStackNavigationProp<ParamListBase>, 'addListener' | 'isFocused'>;
  children: ReactNode;
};

/** Wraps a screen of the root navigator and answers `useHasSlidIn` within it. */
export function TransitionWatch({ navigation, children }: WatchedScreen) {
  const [hasSlidIn, setHasSlidIn] = useState(Platform.OS === 'web');
  useEffect(() => {
    if (hasSlidIn) return;
    const stopListening = navigation.addListener('transitionEnd', ({ data }) => {
      if (!data.closing) setHasSlidIn(true);
    });
    // On a slow phone the transition may end before the screen is drawn, and its event is missed.
    const timer = setTimeout(() => navigation.isFocused() && setHasSlidIn(true), TRANSITION_OVER);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [navigation, hasSlidIn]);
  return <HasSlidIn value={hasSlidIn}>{children}</HasSlidIn>;
}
