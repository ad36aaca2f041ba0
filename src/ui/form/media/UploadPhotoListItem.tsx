import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { isPicked, type Medium } from '@/foundation/media/medium';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import { CustomText } from '../../basic/CustomText';
import { IconButton } from '../../basic/IconButton';
import { labels } from '../../basic/labels';
import { Pressable } from '../../basic/Pressable';
import { Image } from '../../picture/Image';

type UploadPhotoListItemProps = {
  data: Medium;
  index: number;
  isFirstImage?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Without it, taps on the photo do nothing. */
  handlePressBtnThumbnail?: (data: Medium) => void;
  handlePressBtnDelete: (data: Medium) => void;
};

/** A photo in a form. */
export function UploadPhotoListItem({
  data,
  index,
  isFirstImage = false,
  style,
  handlePressBtnThumbnail,
  handlePressBtnDelete,
}: UploadPhotoListItemProps) {
  const name = `${labels.photo} ${index + 1}`;
  return (
    <View style={[styles.tile, isFirstImage && { borderColor: colors.$sunrise_orange }, style]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isFirstImage ? `${name}, ${strings.representative_picture}` : name}
        disabled={!handlePressBtnThumbnail}
        style={styles.fill}
        onPress={() => handlePressBtnThumbnail?.(data)}
      >
        <Image
          source={{ uri: isPicked(data) ? data.uri : getThumbnailUrl(data.image.url, 300) }}
          style={styles.fill}
        />
        {isFirstImage && (
          <CustomText fontWeight="bold" style={styles.cover}>
            {strings.representative_picture}
          </CustomText>
        )}
      </Pressable>
      <IconButton
        name="clear"
        size={20}
        color={colors.$white}
        behind={colors.$gray60}
        hasShadow
        label={`${name} ${labels.delete}`}
        style={styles.delete}
        onPress={() => handlePressBtnDelete(data)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 80, height: 80, borderWidth: 1, borderColor: colors.$gray30 },
  fill: { width: '100%', height: '100%' },
  cover: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingVertical: 2,
    fontSize: 10,
    lineHeight: 14,
    textAlign: 'center',
    color: colors.$white,
    backgroundColor: colors.$sunrise_orange,
  },
  delete: { position: 'absolute', top: 3, right: 3 },
});
