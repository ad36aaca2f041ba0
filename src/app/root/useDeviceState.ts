import { useEffect } from 'react';
import { useColorScheme } from 'react-native';
import { countryCode, deviceLocale } from '@/platform/locale';
import { onOrientation } from '@/platform/window/orientation';
import { useStore } from '@/stores/root';

/** Keeps the device's language, country, colour scheme and orientation in the store. */
export function useDeviceState(): void {
  const { DataStore } = useStore();
  const scheme = useColorScheme();
  const locale = deviceLocale().toLowerCase();
  useEffect(() => DataStore.setLanguageCode(locale), [DataStore, locale]);
  useEffect(() => DataStore.setDarkMode(scheme === 'dark'), [DataStore, scheme]);
  useEffect(() => {
    DataStore.setCountryCode(countryCode().toLowerCase());
    return onOrientation((orientation) => DataStore.setDeviceOrientation(orientation));
  }, [DataStore]);
}
