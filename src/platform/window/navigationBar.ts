import { setStyle } from 'expo-navigation-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';

/** Android's navigation bar is transparent: the root view behind it gives the colour. */
export async function setLightNavigationBar(color: string): Promise<void> {
  setStyle('dark');
  await setBackgroundColorAsync(color);
}
