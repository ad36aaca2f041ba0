/*
 * Shows the looping loader animation, announced to screen readers as a progress bar with a label.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import animation from '@/assets/loader.lottie.json';
import { labels } from './labels';
import { VectorAnimation } from './VectorAnimation';

/** Something is being loaded. */
export function Loader({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={labels.loading}
      style={[styles.size, style]}
    >
      <VectorAnimation animation={animation} isLooping style={styles.fill} />
    </View>
  );
}

/**
 * The animation fills the box, so a caller changes its size through style, which comes after the
 * default of 40 by 40.
 */
const styles = StyleSheet.create({
  size: { width: 40, height: 40 },
  fill: { width: '100%', height: '100%' },
});
