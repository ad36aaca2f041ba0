import { NavigationContext } from '@react-navigation/native';
import { useContext, useId, useLayoutEffect } from 'react';
import type { CustomStatusBarProps } from './CustomStatusBar';

type Screen = NonNullable<React.ContextType<typeof NavigationContext>>;
type BarStyle = CustomStatusBarProps['barStyle'];

/** What the mounted components of each screen ask for, in the order in which they were mounted. */
const stylesOf = new WeakMap<Screen, Map<string, BarStyle>>();

function lastStyle(styles: Map<string, BarStyle>): 'light' | 'dark' {
  return [...styles.values()].at(-1) === 'light-content' ? 'light' : 'dark';
}

function change(screen: Screen, act: (styles: Map<string, BarStyle>) => void): void {
  const styles = stylesOf.get(screen) ?? new Map<string, BarStyle>();
  stylesOf.set(screen, styles);
  const before = lastStyle(styles);
  act(styles);
  const statusBarStyle = lastStyle(styles);
  if (statusBarStyle !== before) screen.setOptions({ statusBarStyle });
}

/**
 * iPhones ask the screen on top, also while a window covers it: from iOS 27 on, they ignore React
 * Native's `StatusBar`. The navigators' screens have dark icons by default.
 */
export function CustomStatusBar({ barStyle }: CustomStatusBarProps) {
  const screen = useContext(NavigationContext);
  const id = useId();
  useLayoutEffect(() => {
    if (screen) change(screen, (styles) => styles.set(id, barStyle));
  }, [screen, id, barStyle]);
  useLayoutEffect(() => {
    if (screen) return () => change(screen, (styles) => styles.delete(id));
  }, [screen, id]);
  return null;
}
