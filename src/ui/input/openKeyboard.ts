import { Keyboard, Platform } from 'react-native';
import type { InputHandle } from './CustomTextInput';

/**
 * Focuses an input and opens the keyboard. After Android's back button has closed the keyboard, its
 * input still has the focus, and `focus()` alone would do nothing.
 */
export function openKeyboard(input: InputHandle | null): void {
  if (Platform.OS === 'android' && input?.isFocused() && !Keyboard.isVisible()) input.blur();
  input?.focus();
}
