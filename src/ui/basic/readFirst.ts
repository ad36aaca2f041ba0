import { StyleSheet } from 'react-native';

/**
 * For bars over the top of a list: rendered before the list, so that screen readers read them
 * first. Phones order elements by position instead, and Android starts with the larger of two at
 * the same position, so the bar starts one point further left, off screen.
 */
export const { readFirst } = StyleSheet.create({
  readFirst: {
    position: 'absolute',
    top: 0,
    left: -1,
    right: 0,
    zIndex: 1,
    borderLeftWidth: 1,
    borderLeftColor: 'transparent',
    // react-native-web supports this value only in a style sheet.
    pointerEvents: 'box-none',
  },
});
