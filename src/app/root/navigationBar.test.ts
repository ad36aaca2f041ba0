import { Platform } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import * as navigationBar from '@/platform/window/navigationBar';
import { setLightDarkMode } from './navigationBar';

const browser = Platform.OS;
const runOn = (OS: typeof Platform.OS) => Object.assign(Platform, { OS });
afterEach(() => runOn(browser));

it('sets a light navigation bar on Android only', async () => {
  const paint = vi.spyOn(navigationBar, 'setLightNavigationBar').mockResolvedValue();
  runOn('ios');
  await setLightDarkMode('light');
  runOn('android');
  await setLightDarkMode('dark');
  expect(paint).not.toHaveBeenCalled();
  await setLightDarkMode('light');
  expect(paint).toHaveBeenCalledWith('#FFFFFF');
});
