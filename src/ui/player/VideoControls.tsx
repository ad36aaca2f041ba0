/*
 * Puts a press layer over the whole video and, while `playback.hasControls` is set, a play button
 * and a bottom bar above it. The state lives in `playback`; this component shows it and passes
 * touches back. A touch on the bar holds the controls from its start until the finger lifts or, if
 * it became a slide, until the slide ends.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { getDuration } from '@/foundation/format/date';
import { CustomText } from '../basic/CustomText';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { useInstantPress } from '../basic/useInstantPress';
import type { Playback } from './usePlayback';
import { VideoSlider } from './VideoSlider';
import { VolumeButton } from './VolumeButton';

type VideoControlsProps = {
  /**
   * Shared with the parent, which feeds it the video's load, progress and end events.
   */
  playback: Playback;
  /** The user is touching the slider: surrounding lists must not scroll. */
  onHold: (isHeld: boolean) => void;
};

/** Controls that a tap on the video toggles. They hide by themselves while it plays. */
export function VideoControls({ playback, onHold }: VideoControlsProps) {
  // Pads the bar so that its controls stay clear of system areas such as a home indicator, while
  // the gradient still reaches the edge.
  const { bottom } = useSafeAreaInsets();
  // `duration` may have a fraction, so its label rounds it down: 92.7 is shown as the time for 92
  // seconds.
  const { duration, elapsed, isPlaying, isSliding, position } = playback;
  const touch = useInstantPress(playback.toggleControls, true);
  // Playback and the surrounding lists have to hear of the same hold, so both are told in one
  // place.
  const hold = (isHeld: boolean) => {
    playback.hold(isHeld);
    onHold(isHeld);
  };
  const release = () => {
    // A touch that turns into a slide ends as a press, though the finger is still down.
    if (!isSliding) hold(false);
  };

  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable
        feedback="none"
        {...touch}
        accessibilityRole="button"
        accessibilityLabel={labels.videoControls}
        style={StyleSheet.absoluteFill}
      />
      {playback.hasControls && (
        <>
          <View style={styles.middle} pointerEvents="box-none">
            <IconButton
              name={isPlaying ? 'pause' : 'play'}
              label={isPlaying ? labels.pause : labels.play}
              size={64}
              color={colors.$white}
              hasShadow
              acceptsSecondTap="afterOther"
              onPress={playback.togglePlay}
            />
          </View>
          <LinearGradient
            colors={[colors.$black_a0, colors.$black_a50]}
            style={[styles.bar, { paddingBottom: bottom }]}
            onTouchStart={() => hold(true)}
            onTouchEnd={release}
            onTouchCancel={release}
          >
            <CustomText style={styles.time}>{getDuration(elapsed)}</CustomText>
            <VideoSlider
              position={position}
              elapsed={elapsed}
              duration={duration}
              onSlide={playback.slide}
              onSlideEnd={() => {
                // The slide ends before the hold does, so playback gets the two calls in a fixed
                // order.
                playback.endSliding();
                // `release` does nothing during a slide, so without this call the lists would stay
                // locked after it.
                hold(false);
              }}
            />
            <CustomText style={styles.time}>{getDuration(Math.floor(duration))}</CustomText>
            <VolumeButton size={24} onPress={playback.keepControls} />
          </LinearGradient>
        </>
      )}
    </View>
  );
}

/**
 * `middle` covers the whole video, which is why its view uses `box-none`: taps beside the play
 * button reach the press layer underneath.
 */
const styles = StyleSheet.create({
  middle: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: 20,
  },
  time: {
    ...typeScale.detail,
    // Digits of equal width keep the slider from jittering.
    fontVariant: ['tabular-nums'],
    color: colors.$white,
  },
});
