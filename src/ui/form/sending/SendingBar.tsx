import { Animated, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';

/** The upload progress, at the lower edge of a form's header. */
export function SendingBar({ progress }: { progress: Animated.Value }) {
  const width = progress.interpolate({
    inputRange: [0, 1],
    outputRange: ['0%', '100%'],
    extrapolate: 'clamp',
  });
  return <Animated.View style={[styles.bar, { width }]} />;
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    bottom: -1,
    height: 2,
    backgroundColor: colors.$sunrise_orange_60,
  },
});
