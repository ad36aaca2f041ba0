import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { YoutubeFrame } from './YoutubeFrame';
import type { YoutubeHandle } from './YoutubeFrame.types';
import { YoutubeOverlay } from './YoutubeOverlay';
import { type YoutubeEvent, type YoutubePageOptions, youtubePage } from './youtubePage';

type YoutubeBoxProps = Omit<YoutubePageOptions, 'id'> & {
  id: string;
  /** The second at which the first play starts. */
  start: number;
  onReady: () => void;
  onPlay: () => void;
  /** Called when the video is paused or ends. */
  onStop: () => void;
  onError: () => void;
  /** Called with the current second when the user opens the video site. */
  onLeave: (second: number) => void;
};

/** The loaded player, with a button that opens the video site. */
export function YoutubeBox({
  start,
  onReady,
  onPlay,
  onStop,
  onError,
  onLeave,
  ...options
}: YoutubeBoxProps) {
  const frame = useRef<YoutubeHandle>(null);
  const [isPlaying, setIsPlaying] = useState(false);

  const play = () => {
    setIsPlaying(true);
    frame.current?.run('play', start);
  };
  const pause = () => {
    setIsPlaying(false);
    frame.current?.run('pause');
  };

  const handleEvent = ({ name, second = 0 }: YoutubeEvent) => {
    switch (name) {
      case 'ready':
        // The user tapped play before the player was ready.
        if (isPlaying) play();
        return onReady();
      case 'cued':
        return onReady();
      case 'playing':
        setIsPlaying(true);
        return onPlay();
      case 'paused':
      case 'ended':
        setIsPlaying(false);
        return onStop();
      case 'second':
        return onLeave(second);
      case 'error':
        return onError();
    }
  };

  return (
    <View style={styles.box}>
      <YoutubeFrame
        ref={frame}
        page={youtubePage(options)}
        mayFillScreen={options.mayFillScreen}
        onEvent={handleEvent}
      />
      {!options.hasControls && (
        <YoutubeOverlay isPlaying={isPlaying} onPressToggle={isPlaying ? pause : play} />
      )}
      <View style={styles.edge} pointerEvents="none" />
      <Pressable
        accessibilityRole="button"
        style={styles.open}
        onPress={() => {
          pause();
          frame.current?.run('sendSecond');
        }}
      >
        <CustomText fontWeight="medium" style={styles.openText}>
          {strings.youtube_open}
        </CustomText>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.$black,
    // Slightly transparent, because Android's web view can crash within rounded corners when drawn
    // directly.
    opacity: 0.99,
  },
  edge: {
    position: 'absolute',
    inset: 0,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$black_a20,
  },
  // Extends the touch area to the corner.
  open: { position: 'absolute', top: 0, right: 0, padding: 10 },
  openText: {
    overflow: 'hidden',
    borderRadius: 4,
    paddingHorizontal: 8,
    paddingVertical: 4,
    ...typeScale.detail,
    color: colors.$white,
    backgroundColor: colors.$black_a70,
  },
});
