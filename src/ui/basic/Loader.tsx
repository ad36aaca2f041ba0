/*
 * Wraps the spinner in a single labelled element for screen readers, 40 points wide and high
 * unless `style` sets another size.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Spinner } from '../motion/Spinner';
import { labels } from './labels';

/** A loading indicator. */
export function Loader({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={labels.loading}
      style={[styles.size, style]}
    >
      <Spinner />
    </View>
  );
}

const styles = StyleSheet.create({
  size: { width: 40, height: 40 },
});
