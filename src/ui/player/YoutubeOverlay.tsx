/*
 * Lays two press areas over a video: one that fills it and a 64-point button in the middle. The
 * first press on either calls `onPressToggle`; after that, a press outside the button only brings
 * the icon back. The component doesn't know by itself whether the video plays: icon and label
 * follow `isPlaying`, which the parent has to update.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { Icon } from '../basic/Icon';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';

const BUTTON_TIME = 2000;

type YoutubeOverlayProps = { isPlaying: boolean; onPressToggle: () => void };

/** Replaces the player's own controls. The button also works while its icon is hidden. */
export function YoutubeOverlay({ isPlaying, onPressToggle }: YoutubeOverlayProps) {
  // Turns true with the first toggle and never back. Until then no icon is drawn, although
  // `isShown` begins as true.
  const [hasStarted, setHasStarted] = useState(false);
  const [isShown, setIsShown] = useState(true);

  // The icon stays visible while the video is paused.
  if (!isPlaying && !isShown) setIsShown(true);
  useEffect(() => {
    // Showing the icon again during play changes `isShown`, which starts a fresh 2000 ms.
    if (!isPlaying || !isShown) return;
    const timer = setTimeout(() => setIsShown(false), BUTTON_TIME);
    return () => clearTimeout(timer);
  }, [isPlaying, isShown]);

  const toggle = () => {
    setHasStarted(true);
    onPressToggle();
  };
  return (
    <>
      <Pressable
        feedback="none"
        accessibilityRole="button"
        accessibilityLabel={labels.videoControls}
        style={StyleSheet.absoluteFill}
        onPress={() => (hasStarted ? setIsShown(true) : toggle())}
      />
      <View style={styles.middle} pointerEvents="box-none">
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isPlaying ? labels.pause : labels.play}
          style={styles.button}
          onPress={toggle}
        >
          {hasStarted && isShown && (
            <Icon name={isPlaying ? 'pause' : 'play'} size={64} color={colors.$white} hasShadow />
          )}
        </Pressable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  middle: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  button: { width: 64, height: 64 },
});
