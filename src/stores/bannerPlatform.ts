import { Platform } from 'react-native';

/** Banners are made for one system; browsers show Android's. */
export const BANNER_PLATFORM = Platform.OS === 'ios' ? 'ios' : 'aos';
