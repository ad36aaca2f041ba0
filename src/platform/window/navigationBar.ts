import { setStyle } from 'expo-navigation-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';

/** Today's Android draws no bar of its own colour: the root view shows through under dark buttons. */
export async function setLightNavigationBar(color: string): Promise<void> {
  setStyle('dark');
  await setBackgroundColorAsync(color);
}
