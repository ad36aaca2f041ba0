import { Keyboard } from 'react-native';

/**
 * Closes the keyboard and runs `act`, such as opening a sheet: iPhones would open the keyboard again
 * when that has closed.
 */
export function withoutKeyboard(act: () => void): void {
  Keyboard.dismiss();
  act();
}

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
