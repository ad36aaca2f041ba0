/*
 * Turns drags and screen reader steps into positions along the video, and draws the played part
 * with a thumb at its end. The parent owns the position: the slider reports through `onSlide` and
 * moves only when `position` changes. Each slide is closed by `onSlideEnd`.
 */
import { useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { colors } from '@/foundation/colors';
import { getDuration } from '@/foundation/format/date';
import { labels } from '../basic/labels';

/** Seconds by which a screen reader's gesture moves the slider. */
const STEP = 5;

type VideoSliderProps = {
  /** From 0 to 1. */
  position: Animated.Value;
  elapsed: number;
  /**
   * Has to be above 0, because the screen reader step divides by it. `VideoPlayer` shows the
   * controls only then.
   */
  duration: number;
  /** Called while the finger moves, with the position from 0 to 1. */
  onSlide: (part: number) => void;
  onSlideEnd: () => void;
};

export function VideoSlider({
  position,
  elapsed,
  duration,
  onSlide,
  onSlideEnd,
}: VideoSliderProps) {
  // Starts at 1 so that a touch before the first layout doesn't divide by zero. A ref is enough,
  // as nothing drawn depends on it.
  const width = useRef(1);
  // A touch at 75 on a slider 300 wide gives 0.25.
  const slide = ({ x }: { x: number }) => onSlide(x / width.current);
  // `onBegin` slides too, so a mere tap moves the position. `onFinalize` also runs when the
  // gesture is cancelled, so a slide that began can't stay open.
  const gesture = Gesture.Pan()
    .runOnJS(true)
    // Starts at once, before a surrounding pager can take the gesture.
    .minDistance(0)
    .onBegin(slide)
    .onUpdate(slide)
    .onFinalize(onSlideEnd);
  // Percentages need no measured width. The clamp keeps the thumb on the track: a position of 1.2
  // is drawn at 100%.
  const played = position.interpolate({
    inputRange: [0, 1],
    outputRange: ['0%', '100%'],
    extrapolate: 'clamp',
  });

  return (
    <GestureDetector gesture={gesture}>
      <View
        style={styles.area}
        onLayout={({ nativeEvent }) => {
          width.current = nativeEvent.layout.width;
        }}
        accessible
        accessibilityRole="adjustable"
        accessibilityLabel={labels.position}
        aria-valuemin={0}
        aria-valuemax={Math.floor(duration)}
        aria-valuenow={elapsed}
        aria-valuetext={getDuration(elapsed)}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => {
          // At 30 of 120 seconds, an increment asks for 35 / 120, about 0.29.
          const step = nativeEvent.actionName === 'increment' ? STEP : -STEP;
          onSlide((elapsed + step) / duration);
          // No finger will lift here, so the slide is closed at once.
          onSlideEnd();
        }}
      >
        <View style={styles.track}>
          <Animated.View style={[styles.played, { width: played }]} />
        </View>
        <Animated.View style={[styles.thumb, { left: played }]}>
          <View style={styles.thumbCentre} />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

/**
 * `area` is far taller than the track to be easy to touch. The thumb's margin of -8 is half its
 * width, which puts its centre on the position.
 */
const styles = StyleSheet.create({
  area: { flex: 1, height: 44, justifyContent: 'center' },
  track: { height: 2, borderRadius: 1, overflow: 'hidden', backgroundColor: colors.$white },
  played: { height: 2, backgroundColor: colors.$sunrise_orange },
  thumb: {
    position: 'absolute',
    width: 16,
    height: 16,
    marginLeft: -8,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$white,
  },
  thumbCentre: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.$sunrise_orange },
});
