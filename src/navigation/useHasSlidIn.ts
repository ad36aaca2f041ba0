import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';

/** Longer than any transition, in milliseconds. */
const TRANSITION_OVER = 800;

/**
 * Whether the surrounding screen has finished its transition. Before, phones can open neither a
 * window nor the keyboard. Browsers have no transitions.
 */
export function useHasSlidIn(): boolean {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [hasSlidIn, setHasSlidIn] = useState(Platform.OS === 'web');
  useEffect(() => {
    if (hasSlidIn) return;
    // Tab changes emit the event without data.
    const stopListening = navigation.addListener('transitionEnd', ({ data }) => {
      if (!data?.closing) setHasSlidIn(true);
    });
    // On a slow phone the transition may end before the screen is drawn, and its event is missed.
    const timer = setTimeout(() => navigation.isFocused() && setHasSlidIn(true), TRANSITION_OVER);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [navigation, hasSlidIn]);
  return hasSlidIn;
}
