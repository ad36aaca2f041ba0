import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { Drawing } from '@/ui/drawing/Drawing';
import { Image } from '@/ui/picture/Image';

type ProfileThumbnailProps = {
  style?: StyleProp<ViewStyle>;
  /** The person's picture; without one, or until it is there, a drawing shows. */
  uri?: string;
  defaultThumbnailSize?: number;
};

/** A person's picture. Fills its parent, which gives it its shape. */
export function ProfileThumbnail({ style, uri, defaultThumbnailSize = 52 }: ProfileThumbnailProps) {
  const { backgroundColor } = StyleSheet.flatten(style) ?? {};
  return (
    <View style={[styles.box, style]}>
      <Drawing name="person" size={defaultThumbnailSize} />
      {uri ? (
        <Image
          source={{ uri }}
          // Browsers draw a picture that only fills its parent without a box of its own.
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
