import { setStyle } from 'expo-navigation-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';

/** Android's navigation bar is transparent: the root view behind it gives the colour. */
export async function setLightNavigationBar(color: string): Promise<void> {
  // After Android has closed the app's views, the library takes the next window for the last one, and
  // would skip a style that hasn't changed. "dark" stands for dark buttons, contrary to its comments.
  setStyle('light');
  setStyle('dark');
  await setBackgroundColorAsync(color);
}
