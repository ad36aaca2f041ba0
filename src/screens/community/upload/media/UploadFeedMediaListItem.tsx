import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { tileBox } from '@/components/post/mediaBox';
import { colors } from '@/foundation/colors';
import { isPicked, isVideo, type Medium } from '@/foundation/media/medium';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { IconButton } from '@/ui/basic/IconButton';
import { Loader } from '@/ui/basic/Loader';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { Image } from '@/ui/picture/Image';
import { VideoPlayer } from '@/ui/player/VideoPlayer';
import { usePickThumbnail } from '@/ui/writing/usePickThumbnail';
import { useVideoCopy } from './useVideoCopy';

type UploadFeedMediaListItemProps = {
  data: Medium;
  index: number;
  /** This is the cover. */
  isFirstImage: boolean;
  /** The form's only video that plays; others aren't even loaded. */
  isViewable: boolean;
  height?: number;
  style?: StyleProp<ViewStyle>;
  onVideoError: (data: Medium) => void;
  handlePressBtnThumbnail: (data: Medium) => void;
  handlePressBtnDelete: (data: Medium) => void;
};

/** A photo or video in the post's form. */
export function UploadFeedMediaListItem({
  data,
  index,
  isFirstImage,
  isViewable,
  height,
  style,
  onVideoError,
  handlePressBtnThumbnail,
  handlePressBtnDelete,
}: UploadFeedMediaListItemProps) {
  const [hasFailed, setHasFailed] = useState(false);
  const pick = isPicked(data) ? data : undefined;
  const copy = useVideoCopy(pick?.kind === 'video' ? pick : undefined);
  const pickedStill = usePickThumbnail(pick);
  const still = isPicked(data) ? pickedStill : getThumbnailUrl(data.image.url, 900);
  const film = isPicked(data) ? copy : (data.video?.url ?? '');
  const isPreparing = isVideo(data) && isPicked(data) && !copy && !hasFailed;
  const name = `${isVideo(data) ? labels.video : labels.photo} ${index + 1}`;
  return (
    <View style={[tileBox(data, height), style]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isFirstImage ? `${name}, ${strings.representative}` : name}
        style={styles.medium}
        onPress={() => handlePressBtnThumbnail(data)}
      >
        {isVideo(data) && !hasFailed ? (
          <VideoPlayer
            videoUrl={isViewable ? film : ''}
            thumbnailUrl={still}
            isAutoPlay
            repeat
            isUpload
            style={StyleSheet.absoluteFill}
            onError={() => {
              setHasFailed(true);
              onVideoError(data);
            }}
          />
        ) : (
          <Image source={{ uri: still }} style={StyleSheet.absoluteFill} />
        )}
      </Pressable>
      <View pointerEvents="none" style={[styles.frame, isFirstImage && styles.coverFrame]}>
        {isFirstImage && (
          <CustomText fontWeight="bold" style={styles.cover}>
            {strings.representative}
          </CustomText>
        )}
        {isPreparing && <Loader style={styles.loader} />}
      </View>
      <IconButton
        name="clear"
        size={28}
        label={`${name} ${labels.delete}`}
        style={styles.delete}
        onPress={() => handlePressBtnDelete(data)}
      />
    </View>
  );
}

const RADIUS = 8;

const styles = StyleSheet.create({
  medium: { flex: 1, borderRadius: RADIUS, backgroundColor: colors.$gray10, overflow: 'hidden' },
  frame: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: RADIUS,
    borderColor: colors.$border_1,
  },
  coverFrame: { borderWidth: 3, borderColor: colors.$sunrise_orange },
  cover: {
    position: 'absolute',
    // Ten points from the tile's edge, without its border.
    top: 7,
    left: 7,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    fontSize: 12,
    lineHeight: 16,
    color: colors.$white,
    backgroundColor: colors.$sunrise_orange,
    overflow: 'hidden',
  },
  loader: { width: 20, height: 20 },
  delete: { position: 'absolute', top: 8, right: 8 },
});
