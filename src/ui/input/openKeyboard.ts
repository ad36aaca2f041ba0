import type { RefObject } from 'react';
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

/** Milliseconds until Android has closed a sheet's window. Before that, it opens no keyboard below. */
const AFTER_SHEET = 200;

/** Opens the keyboard after a delay. Returns a function that cancels it. */
export function openKeyboardLater(
  input: RefObject<InputHandle | null>,
  delay = AFTER_SHEET,
): () => void {
  const timer = setTimeout(() => openKeyboard(input.current), delay);
  return () => clearTimeout(timer);
}
