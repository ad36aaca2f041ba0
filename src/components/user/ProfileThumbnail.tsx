import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { Drawing } from '@/ui/drawing/Drawing';
import { Image } from '@/ui/picture/Image';

type ProfileThumbnailProps = {
  style?: StyleProp<ViewStyle>;
  /** Address of the person's picture; a placeholder is shown without one and while it loads. */
  uri?: string;
  defaultThumbnailSize?: number;
};

/** A person's picture, in the size and shape of its parent. */
export function ProfileThumbnail({ style, uri, defaultThumbnailSize = 52 }: ProfileThumbnailProps) {
  const { backgroundColor } = StyleSheet.flatten(style) ?? {};
  return (
    <View style={[styles.box, style]}>
      <Drawing name="person" size={defaultThumbnailSize} />
      {uri ? (
        <Image
          source={{ uri }}
          // Browsers need an explicit size for the picture.
          style={
            backgroundColor
              ? [StyleSheet.absoluteFill, { backgroundColor }]
              : StyleSheet.absoluteFill
          }
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$gray10,
    overflow: 'hidden',
  },
});
