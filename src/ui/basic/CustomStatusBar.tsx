import { useIsFocused } from '@react-navigation/native';
import { StatusBar, type StatusBarProps } from 'react-native';

/**
 * Sets the status bar's icons while its screen is focused. The bar has no colour of its own: the
 * screen shows behind it.
 */
export function CustomStatusBar({ barStyle }: Required<Pick<StatusBarProps, 'barStyle'>>) {
  return useIsFocused() ? <StatusBar barStyle={barStyle} /> : null;
}
