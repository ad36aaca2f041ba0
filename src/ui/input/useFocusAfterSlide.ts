import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { type RefObject, useEffect, useRef } from 'react';
import { Platform } from 'react-native';
import type { InputHandle } from './CustomTextInput';

/** Longer than any transition, in milliseconds. */
const TRANSITION_OVER = 800;

/** Focuses an input once, after its screen's transition. */
export function useFocusAfterSlide(input: RefObject<InputHandle | null>, isWanted: boolean) {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const hasFocused = useRef(false);
  useEffect(() => {
    const focus = () => {
      if (!isWanted || hasFocused.current) return;
      hasFocused.current = true;
      input.current?.focus();
    };
    // Browsers have no transitions.
    if (Platform.OS === 'web') return focus();
    // Tab changes emit the event without data.
    const stopListening = navigation.addListener('transitionEnd', ({ data }) => {
      if (!data?.closing) focus();
    });
    // On a slow phone the transition may end before the screen is drawn, and its event is missed.
    const timer = setTimeout(() => navigation.isFocused() && focus(), TRANSITION_OVER);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [input, isWanted, navigation]);
}
