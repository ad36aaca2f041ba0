import { StyleSheet } from 'react-native';

/**
 * For a bar over the upper end of a list: drawn before the list, it is read before it, too. Phones go by
 * places instead, and Android begins with the larger of two that start at the same point. So the bar
 * starts a point further left, out of sight.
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
    // Browsers know this from a style sheet alone.
    pointerEvents: 'box-none',
  },
});
