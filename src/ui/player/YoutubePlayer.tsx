import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { EventParams } from '@/foundation/tracking/events';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { ModalWebView } from '../webview/ModalWebView';
import { usePlayReport } from './usePlayReport';
import { YoutubeBox } from './YoutubeBox';
import { findYoutubeVideo, linkAtSecond, startSecond, type YoutubeVideo } from './youtubeLink';

/** Milliseconds before the player loads, so that quickly passed pages load none. */
const PAUSE_BEFORE_LOAD = 750;
const SHORTS_WIDTH = 280;

type YoutubePlayerProps = {
  /** The link as entered by the user. Nothing is drawn if it contains no video. */
  videoLink: string;
  style?: StyleProp<ViewStyle>;
  /** Shows the player's own controls; otherwise the app draws a play button. */
  controls?: boolean;
  fullscreen?: boolean;
  loop?: boolean;
  /** For previews: hidden until the video can be played. */
  isUpload?: boolean;
  setIsYoutubeReady?: (isReady: boolean) => void;
  /** Statistics event for the first play; none without it. */
  trackProps?: EventParams['video_play'];
};

export function YoutubePlayer(props: YoutubePlayerProps) {
  const video = findYoutubeVideo(props.videoLink);
  // The key remounts the player for another video.
  return video && <YoutubeVideoPlayer key={video.id} {...props} video={video} />;
}

const YoutubeVideoPlayer = observer(function YoutubeVideoPlayer({
  video,
  videoLink,
  style,
  controls = true,
  fullscreen = false,
  loop = false,
  isUpload = false,
  setIsYoutubeReady,
  trackProps,
}: YoutubePlayerProps & { video: YoutubeVideo }) {
  const { DataStore } = useStore();
  const isFocused = useIsFocused();
  const isVisible = isFocused && DataStore.appStateVisible === 'active';
  const [isLoaded, setIsLoaded] = useState(false);
  const [isReady, setIsReady] = useState(!isUpload);
  const [start, setStart] = useState(() => startSecond(videoLink));
  const [width, setWidth] = useState(0);
  /** The link shown in the web view, which stays open while the player unmounts. */
  const [openLink, setOpenLink] = useState('');
  const reportPlay = usePlayReport(trackProps);

  const lose = () => {
    if (!isUpload) return;
    setIsReady(false);
    setIsYoutubeReady?.(false);
  };
  const reset = useEvent(() => {
    setIsLoaded(false);
    setStart(0);
    lose();
  });
  useEffect(() => {
    if (!isVisible) return;
    const timer = setTimeout(() => setIsLoaded(true), PAUSE_BEFORE_LOAD);
    return () => {
      clearTimeout(timer);
      reset();
    };
  }, [isVisible]);

  const heightPerWidth = video.isShorts ? 16 / 9 : 9 / 16;
  return (
    <View
      style={[styles.player, style, !isReady && styles.unseen]}
      pointerEvents={isReady ? 'auto' : 'none'}
      aria-hidden={!isReady}
    >
      <View
        onLayout={({ nativeEvent }) => setWidth(Math.floor(nativeEvent.layout.width))}
        style={[
          { width: '100%', maxWidth: video.isShorts ? SHORTS_WIDTH : undefined },
          // Reserves its space before it is measured, and while no player is loaded.
          width > 0
            ? { height: Math.floor(width * heightPerWidth) }
            : { aspectRatio: 1 / heightPerWidth },
        ]}
      >
        {isLoaded && (
          <YoutubeBox
            id={video.id}
            start={start}
            hasControls={controls}
            mayFillScreen={fullscreen}
            isLooping={loop}
            onReady={() => {
              setIsReady(true);
              setIsYoutubeReady?.(true);
            }}
            onPlay={reportPlay}
            onStop={() => setStart(0)}
            onError={lose}
            onLeave={(second) => setOpenLink(linkAtSecond(videoLink, second))}
          />
        )}
      </View>
      {openLink && <ModalWebView uri={openLink} onRequestClose={() => setOpenLink('')} />}
    </View>
  );
});

const styles = StyleSheet.create({
  player: { alignItems: 'center' },
  // Invisible but mounted: with `display: 'none'` phones would create no player.
  unseen: { position: 'absolute', width: '100%', opacity: 0 },
});
