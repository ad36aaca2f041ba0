import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ModalMediaViewer } from '@/components/post/ModalMediaViewer';
import { isVideo } from '@/foundation/media/medium';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { Media } from '@/records';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { PictureTile } from '@/ui/picture/PictureTile';

/** One row of pictures; the last one shows how many more there are. */
export function ReviewMedia({ medias, slots }: { medias: Media[]; slots: 4 | 5 }) {
  const [opened, setOpened] = useState<number>();
  const space = slots === 4 ? 2 : 3;
  const more = medias.length - slots;
  return (
    <View style={[styles.row, { marginHorizontal: -space }]}>
      {medias.slice(0, slots).map((media, index) => (
        <Pressable
          key={media.image?.id ?? index}
          accessibilityRole="button"
          accessibilityLabel={labels.medium(isVideo(media), index, medias.length)}
          style={{ width: `${100 / slots}%`, paddingHorizontal: space }}
          onPress={() => setOpened(index)}
        >
          <PictureTile
            uri={getThumbnailUrl(media.image?.url, 300)}
            isVideo={isVideo(media)}
            more={index === slots - 1 ? more : 0}
            style={styles.picture}
          />
        </Pressable>
      ))}
      {opened !== undefined && (
        <ModalMediaViewer
          mediaList={medias}
          mediaIndex={opened}
          onRequestClose={() => setOpened(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  picture: { aspectRatio: 1 },
});
