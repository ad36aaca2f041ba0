import { Keyboard } from 'react-native';

/** Does something once the keyboard has gone: still there, it would lift a sheet that opens. */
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
