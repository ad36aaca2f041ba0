import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  clamp,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { labels } from '../basic/labels';

/** How far a release's velocity carries the page, in seconds. */
const MOMENTUM = 0.2;
/** Resistance beyond the first and last page. */
const RESISTANCE = 0.3;

type SwipePagerProps = {
  count: number;
  drawPage: (position: number) => ReactNode;
  /** The current page. */
  index: number;
  /** Disables swiping while the page itself is being touched, as during a zoom. */
  isLocked: boolean;
  onChangeIndex: (index: number) => void;
};

/**
 * A pager with pages as wide as the window. A quick swipe turns a page, or a slow one past its
 * middle. react-native-reanimated-carousel would spring back if the finger rests before it lifts.
 */
export function SwipePager({ count, drawPage, index, isLocked, onChangeIndex }: SwipePagerProps) {
  const width = Math.ceil(useWindowDimensions().width);
  /** The position in pages instead of points, so that it survives a rotation. */
  const place = useSharedValue(index);
  /** The position at which a swipe started. */
  const start = useSharedValue<number | undefined>(undefined);
  const last = count - 1;

  const swipe = Gesture.Pan()
    .enabled(last > 0 && !isLocked)
    // Leaves two-finger gestures to the zoom, including the moment before the second finger
    // touches.
    .maxPointers(1)
    .activeOffsetX([-10, 10])
    .onStart(() => {
      start.value = place.value;
    })
    .onUpdate(({ translationX }) => {
      const asked = (start.value ?? place.value) - translationX / width;
      const allowed = clamp(asked, 0, last);
      place.value = allowed + (asked - allowed) * RESISTANCE;
    })
    .onFinalize(({ velocityX }) => {
      if (start.value === undefined) return;
      const from = Math.round(start.value);
      start.value = undefined;
      const thrown = Math.round(place.value - (velocityX * MOMENTUM) / width);
      const next = clamp(clamp(thrown, from - 1, from + 1), 0, last);
      place.value = withTiming(next, { duration: 250 }, (isOver) => {
        if (isOver) scheduleOnRN(onChangeIndex, next);
      });
    });

  const turn = (by: 1 | -1) => {
    const next = clamp(index + by, 0, last);
    place.value = withTiming(next, { duration: 250 });
    if (next !== index) onChangeIndex(next);
  };
  // An adjustable element for screen readers, behind the pages, which may have their own controls.
  const accessibilityProps = {
    accessible: true,
    accessibilityRole: 'adjustable',
    accessibilityLabel: labels.turnPages,
    'aria-valuemin': 1,
    'aria-valuemax': count,
    'aria-valuenow': index + 1,
    'aria-valuetext': `${index + 1}/${count}`,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }) =>
      turn(nativeEvent.actionName === 'increment' ? 1 : -1),
    // Android doesn't announce the new value by itself.
    accessibilityLiveRegion: 'polite',
    tabIndex: 0,
  } satisfies ViewProps;
  // Browsers have no accessibility actions, so arrow keys turn the pages.
  const forKeys = {
    onKeyDown: ({ key }: { key: string }) => {
      if (key === 'ArrowRight') turn(1);
      if (key === 'ArrowLeft') turn(-1);
    },
  };

  const strip = useAnimatedStyle(
    () => ({ transform: [{ translateX: -place.value * width }] }),
    [place, width],
  );
  return (
    <GestureDetector gesture={swipe}>
      <View style={styles.window}>
        {last > 0 && <View {...accessibilityProps} {...forKeys} style={StyleSheet.absoluteFill} />}
        {/* As wide as all pages, because touches outside of a parent's bounds are lost. */}
        <Animated.View style={[styles.strip, { width: width * count }, strip]}>
          {Array.from({ length: count }, (_, position) => (
            <View
              // biome-ignore lint/suspicious/noArrayIndexKey: a page is known by its place alone
              key={position}
              aria-hidden={position !== index}
              style={{ width }}
            >
              {drawPage(position)}
            </View>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  window: { position: 'absolute', inset: 0, overflow: 'hidden' },
  strip: { flex: 1, flexDirection: 'row' },
});
