// biome-ignore lint/style/noRestrictedImports: iPhones have another one (CustomStatusBar.ios)
import { StatusBar, type StatusBarProps } from 'react-native';
import { useIsScreenOnTop } from '@/navigation/handle';

export type CustomStatusBarProps = Required<Pick<StatusBarProps, 'barStyle'>>;

/**
 * Sets the colour of the status bar's icons while its screen is on top. Of several, the last one
 * counts: that of a window above the page. The bar has no colour of its own: the screen shows behind
 * it.
 */
export function CustomStatusBar({ barStyle }: CustomStatusBarProps) {
  return useIsScreenOnTop() ? <StatusBar barStyle={barStyle} /> : null;
}
