import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { isPicked, isVideo, type Medium } from '@/foundation/media/medium';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { Icon } from '../basic/Icon';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { Image } from '../picture/Image';
import { usePickThumbnail } from './usePickThumbnail';

type MessageSelectedMediaListItemProps<M extends Medium> = {
  data: M;
  /** Index among the attachments. */
  index: number;
  handlePressBtnThumbnail?: (data: M) => void;
  /** Without it the tile has no remove button. */
  handlePressBtnDelete?: (data: M) => void;
};

/** A photo or video among the attachments of a text, picked or already uploaded. */
export function MessageSelectedMediaListItem<M extends Medium>({
  data,
  index,
  handlePressBtnThumbnail,
  handlePressBtnDelete,
}: MessageSelectedMediaListItemProps<M>) {
  const still = usePickThumbnail(isPicked(data) ? data : undefined);
  const name = `${isVideo(data) ? labels.video : labels.photo} ${index + 1}`;
  return (
    <View style={styles.tile}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={name}
        disabled={!handlePressBtnThumbnail}
        style={styles.frame}
        onPress={() => handlePressBtnThumbnail?.(data)}
      >
        <Image
          source={{ uri: isPicked(data) ? still : getThumbnailUrl(data.image.url, 300) }}
          style={styles.picture}
        />
        {isVideo(data) && (
          <View style={styles.mark}>
            <Icon name="play" size={32} color={colors.$white} hasShadow />
          </View>
        )}
      </Pressable>
      {handlePressBtnDelete && (
        <IconButton
          name="clear"
          size={20}
          label={`${name} ${labels.delete}`}
          style={styles.delete}
          onPress={() => handlePressBtnDelete(data)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 62, height: 62 },
  frame: { width: 62, height: 62, borderWidth: 1, borderColor: colors.$gray30 },
  picture: { width: '100%', height: '100%' },
  mark: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  delete: { position: 'absolute', top: -5, right: -5 },
});
