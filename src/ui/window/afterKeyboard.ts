import { Keyboard } from 'react-native';

/** Runs `act` once the keyboard has closed, which would otherwise lift an opening sheet. */
export function afterKeyboard(act: () => void): void {
  if (!Keyboard.isVisible()) {
    act();
    return;
  }
  const hidden = Keyboard.addListener('keyboardDidHide', () => {
    hidden.remove();
    act();
  });
  Keyboard.dismiss();
}
