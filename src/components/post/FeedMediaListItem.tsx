/*
 * Shows one medium of a post in a pressable frame, as a player or as a still picture. A video gets
 * a player only while the caller marks it as viewable and it hasn't failed; otherwise it shows its
 * still with a play icon. The first playback is reported once, and a press hands the medium to the
 * caller.
 */
import { useState } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { postVideoReport } from '@/components/post/postVideoReport';
import { colors } from '@/foundation/colors';
import { isVideo } from '@/foundation/media/medium';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { FeedData, Media } from '@/records';
import { Icon } from '@/ui/basic/Icon';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { Image } from '@/ui/picture/Image';
import { usePlayReport } from '@/ui/player/usePlayReport';
import { VideoPlayer } from '@/ui/player/VideoPlayer';
import { VolumeButton } from '@/ui/player/VolumeButton';

type FeedMediaListItemProps = {
  data: Media;
  contentData: FeedData;
  /** Index among the post's media. */
  index: number;
  /** The only video on the screen that plays; others aren't even loaded. */
  isViewable: boolean;
  /**
   * Gets the very object passed as data. MediaStrip relies on that, as it finds the index to open
   * with indexOf.
   */
  handlePressBtnThumbnail: (media: Media) => void;
  /** Size and position. */
  style: Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
};

/** A photo or video of a post, which opens in the viewer. */
export function FeedMediaListItem({
  data,
  contentData,
  index,
  isViewable,
  handlePressBtnThumbnail,
  style,
}: FeedMediaListItemProps) {
  // Stays set while this item is mounted, so a broken video isn't tried again each time it becomes
  // viewable. MediaStrip keys videos by id, so another video starts afresh.
  const [hasFailed, setHasFailed] = useState(false);
  const stillUrl = getThumbnailUrl(data.image?.url, 900);
  const isPlaying = isVideo(data) && isViewable && !hasFailed;
  // The player unmounts while other videos play, so the report is kept here.
  const reportPlay = usePlayReport(postVideoReport(contentData, data.video?.id));
  // The volume button is a sibling of the pressable, not inside it. The caller's style comes after
  // the frame's, which lets MediaStrip remove the border and square the corners.
  return (
    <Animated.View style={[styles.frame, style]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={labels.medium(isVideo(data), index, contentData.medias?.length ?? 0)}
        style={styles.content}
        onPress={() => handlePressBtnThumbnail(data)}
      >
        {isPlaying ? (
          <VideoPlayer
            videoUrl={data.video?.url}
            thumbnailUrl={stillUrl}
            isAutoPlay
            repeat
            isUpload
            style={StyleSheet.absoluteFill}
            onPlaybackStateChanged={(event) => event.isPlaying && reportPlay()}
            onError={() => setHasFailed(true)}
          />
        ) : (
          <Image source={{ uri: stillUrl }} style={StyleSheet.absoluteFill} />
        )}
        {isVideo(data) && !isPlaying && (
          <Icon name="play" size={40} color={colors.$white} hasShadow style={styles.play} />
        )}
      </Pressable>
      {isPlaying && <VolumeButton size={20} style={styles.volume} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: {
    borderWidth: 0.5,
    borderRadius: 8,
    borderColor: colors.$border_1,
    backgroundColor: colors.$gray10,
    overflow: 'hidden',
  },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  play: { position: 'absolute' },
  volume: { position: 'absolute', right: 12, bottom: 12 },
});
