import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Media } from '@/api/types';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Image } from '../basic/Image';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { ModalMediaViewer } from '../viewer/ModalMediaViewer';

/** One row of pictures; the last one tells how many more there are. */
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
          accessibilityLabel={media.media_type === 1 ? labels.video : labels.photo}
          style={{ width: `${100 / slots}%`, paddingHorizontal: space }}
          onPress={() => setOpened(index)}
        >
          <View style={styles.picture}>
            <Image source={{ uri: getThumbnailUrl(media.image?.url, 300) }} style={styles.fill} />
            {media.media_type === 1 && (
              <Icon name="play" size={40} color={colors.$white} hasShadow style={styles.play} />
            )}
            {index === slots - 1 && more > 0 && (
              <View style={[styles.fill, styles.more]}>
                <CustomText fontWeight="bold" style={styles.moreText}>
                  {`+${more}`}
                </CustomText>
              </View>
            )}
          </View>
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
  picture: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 0.5,
    borderColor: colors.$border_1,
    backgroundColor: colors.$gray10,
  },
  fill: { position: 'absolute', inset: 0 },
  play: { position: 'absolute' },
  more: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.$dim_basic_1 },
  moreText: { ...typeScale.title, color: colors.$white },
});
