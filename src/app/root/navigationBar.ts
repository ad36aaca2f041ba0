import { Platform } from 'react-native';
import { colors } from '@/foundation/colors';
import { log, logError } from '@/platform/log';
import { setLightNavigationBar } from '@/platform/window/navigationBar';

/** Sets the colour of Android's navigation bar. */
export async function setLightDarkMode(mode: string): Promise<void> {
  if (mode !== 'light' || Platform.OS !== 'android') return;
  try {
    await setLightNavigationBar(colors.$white);
    log('setLightDarkMode Success');
  } catch (error) {
    logError('setLightDarkMode Error', error);
  }
}
