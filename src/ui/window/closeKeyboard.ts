import { useLayoutEffect, useState } from 'react';
import {
  Keyboard,
  Platform,
  // biome-ignore lint/style/noRestrictedImports: only tells which input has the focus
  TextInput,
} from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/** Whether the keyboard is open for an input of the app, which can close it, and not for a web page's. */
const isTyping = () => Keyboard.isVisible() && Boolean(TextInput.State.currentlyFocusedInput());

/** Closes the keyboard, and calls `act` once it has closed. Returns a function that cancels the call. */
export function afterKeyboard(act: () => void): () => void {
  if (!isTyping()) {
    act();
    return () => undefined;
  }
  const hidden = Keyboard.addListener('keyboardDidHide', () => {
    hidden.remove();
    act();
  });
  Keyboard.dismiss();
  return () => hidden.remove();
}

/**
 * For windows above a page, which close its keyboard first: iPhones would open it again afterwards.
 * Returns whether the window may open. On Android that is when the keyboard has closed, on iPhones both
 * move at the same time. `onGivenUp` is called if the window is no longer wanted by then.
 */
export function useClosedKeyboard(isWanted: boolean, onGivenUp?: () => void): boolean {
  const [wasWanted, setWasWanted] = useState(isWanted);
  const [wasClosing, setIsClosing] = useState(() => isWanted && isTyping());
  // Found out during render, so that without a keyboard the window opens at once.
  const isClosing = wasWanted === isWanted ? wasClosing : isWanted && isTyping();
  if (wasWanted !== isWanted) {
    setWasWanted(isWanted);
    setIsClosing(isClosing);
  }
  const giveUp = useEvent(() => onGivenUp?.());
  useLayoutEffect(() => {
    if (!isClosing) return;
    let hasEnded = false;
    const end = () => {
      hasEnded = true;
      setIsClosing(false);
    };
    const cancel = afterKeyboard(end);
    if (Platform.OS === 'ios') end();
    return () => {
      cancel();
      if (!hasEnded) giveUp();
    };
  }, [isClosing]);
  return isWanted && !isClosing;
}
