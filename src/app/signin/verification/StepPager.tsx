import { type ReactNode, useLayoutEffect } from 'react';
import { Animated, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { noteOpened } from '@/ui/basic/doubleTapGuard';
import { inertWhen } from '@/ui/basic/inertWhen';
import { useAnimatedTo } from '@/ui/motion/useAnimatedTo';

type StepPagerProps = {
  step: number;
  /** The empty part of the progress bar at each step, from 0 to 1. */
  progress: readonly number[];
  steps: ReactNode[];
};

/** Steps side by side, below a progress bar. All stay mounted, so that they keep their input. */
export function StepPager({ step, progress, steps }: StepPagerProps) {
  const { width } = useWindowDimensions();
  const shown = useAnimatedTo(step, { duration: 250 });
  const whole = Math.ceil(width);
  const indexes = steps.map((_, index) => index);
  // Otherwise the second of two quick taps would choose something in the next step.
  // biome-ignore lint/correctness/useExhaustiveDependencies: told for each new step
  useLayoutEffect(() => noteOpened(), [step]);
  return (
    <View style={styles.pager}>
      <View style={styles.track}>
        <Animated.View
          style={[
            styles.fill,
            {
              width: whole,
              transform: [
                {
                  translateX: shown.interpolate({
                    inputRange: indexes,
                    outputRange: progress.map((empty) => -empty * whole),
                  }),
                },
              ],
            },
          ]}
        />
      </View>
      <Animated.View
        style={[
          styles.steps,
          {
            width: width * steps.length,
            transform: [{ translateX: Animated.multiply(shown, -width) }],
          },
        ]}
      >
        {steps.map((content, index) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place
            key={index}
            style={{ width }}
            {...inertWhen(index !== step)}
            pointerEvents={index === step ? 'auto' : 'none'}
          >
            {content}
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  pager: {
    flex: 1,
    overflow: 'hidden',
    // Otherwise browsers would scroll to a focused element in a hidden step.
    ...Platform.select<object>({ web: { overflow: 'clip' } }),
  },
  track: { height: 3, marginTop: 12, overflow: 'hidden', backgroundColor: colors.$gray20 },
  fill: { height: 3, backgroundColor: colors.$black },
  steps: { flex: 1, flexDirection: 'row' },
});
