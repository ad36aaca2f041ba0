import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { type RefObject, useEffect, useRef } from 'react';
import { Platform } from 'react-native';
import type { InputHandle } from './CustomTextInput';

/** Gives an input the focus once, when its screen has slid in. */
export function useFocusAfterSlide(input: RefObject<InputHandle | null>, isWanted: boolean) {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const hasFocused = useRef(false);
  useEffect(() => {
    const focus = () => {
      if (!isWanted || hasFocused.current) return;
      hasFocused.current = true;
      input.current?.focus();
    };
    // Screens don't slide in a browser.
    if (Platform.OS === 'web') return focus();
    // The end of a change of tabs comes without data.
    return navigation.addListener('transitionEnd', ({ data }) => {
      if (!data?.closing) focus();
    });
  }, [input, isWanted, navigation]);
}
