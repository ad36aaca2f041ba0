import { Platform } from 'react-native';

/** Banners are made for one system; the browser shows those for Android. */
export const BANNER_PLATFORM = Platform.OS === 'ios' ? 'ios' : 'aos';
