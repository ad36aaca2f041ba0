import { useEffect } from 'react';
import { useColorScheme } from 'react-native';
import { countryCode, deviceLocale } from '@/platform/locale';
import { onOrientation } from '@/platform/window/orientation';
import { useStore } from '@/stores/root';

/** Tells the store how the phone is set and held. */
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
