import { useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * The keyboard's height, 0 while it is closed. On iOS it changes before the animation.
 *
 * It begins with 0 even if a keyboard is open: that of the last page is still closing when a new
 * page appears, whose foot would move otherwise.
 */
export function useKeyboard() {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const [show, hide] =
      Platform.OS === 'ios'
        ? (['keyboardWillShow', 'keyboardWillHide'] as const)
        : (['keyboardDidShow', 'keyboardDidHide'] as const);
    const listeners = [
      Keyboard.addListener(show, (event) => setHeight(event.endCoordinates.height)),
      Keyboard.addListener(hide, () => setHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return height;
}

/**
 * The bottom inset for content at the foot of the screen. It is 0 while the keyboard covers the
 * system's bar.
 */
export function useBottomInset() {
  const { bottom } = useSafeAreaInsets();
  return useKeyboard() > 0 ? 0 : bottom;
}
