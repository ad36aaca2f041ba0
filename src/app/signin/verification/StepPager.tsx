import { type ReactNode, useEffect } from 'react';
import { Animated, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { noteOpened } from '@/navigation/doubleTapGuard';
import { unseen } from '@/ui/basic/unseen';
import { useGliding } from '@/ui/motion/useGliding';

type StepPagerProps = {
  step: number;
  /** For each step, the part of the bar that is still empty. */
  progress: readonly number[];
  steps: ReactNode[];
};

/** Steps side by side, under a bar that shows how far one has come. They keep what was typed. */
export function StepPager({ step, progress, steps }: StepPagerProps) {
  const { width } = useWindowDimensions();
  const shown = useGliding(step, { duration: 250 });
  const whole = Math.ceil(width);
  const indexes = steps.map((_, index) => index);
  // The second of two quick taps would choose something in a step that nobody has seen yet.
  // biome-ignore lint/correctness/useExhaustiveDependencies: told for each new step
  useEffect(() => noteOpened(), [step]);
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
            {...unseen(index !== step)}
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
    // A browser would scroll it to what has the focus, also to a step beside the shown one.
    ...Platform.select<object>({ web: { overflow: 'clip' } }),
  },
  track: { height: 3, marginTop: 12, overflow: 'hidden', backgroundColor: colors.$gray20 },
  fill: { height: 3, backgroundColor: colors.$black },
  steps: { flex: 1, flexDirection: 'row' },
});
