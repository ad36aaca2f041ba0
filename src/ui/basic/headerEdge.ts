import { Platform } from 'react-native';

/** Brings what stands in a header to the edge of the content. Phones leave 16 there, browsers none. */
export const HEADER_EDGE = Platform.OS === 'web' ? 20 : 4;
