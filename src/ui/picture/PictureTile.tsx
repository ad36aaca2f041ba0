/*
 * Stacks a picture, an optional play icon and an optional dimmed count in one bordered tile. The
 * layers are drawn in that order, so the count covers the icon when both are present. The picture
 * is positioned absolutely and adds no size of its own, so the tile's size has to come from
 * `style` or from the parent's layout.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { typeScale } from '../basic/typeScale';
import { Image } from './Image';

type PictureTileProps = {
  /**
   * Without an address the tile still draws its border and background.
   */
  uri?: string;
  isVideo?: boolean;
  /** The number of further pictures, shown over this one. */
  more?: number;
  style?: StyleProp<ViewStyle>;
};

/** One of several small pictures. */
export function PictureTile({ uri, isVideo = false, more = 0, style }: PictureTileProps) {
  // With `more` at 3 the tile shows "+3"; at 0 the dimmed layer is left out.
  return (
    <View style={[styles.tile, style]}>
      <Image source={{ uri }} style={styles.fill} />
      {isVideo && (
        <Icon name="play" size={40} color={colors.$white} hasShadow style={styles.play} />
      )}
      {more > 0 && (
        <View style={[styles.fill, styles.more]}>
          <CustomText fontWeight="bold" style={styles.moreText}>{`+${more}`}</CustomText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 0.5,
    borderColor: colors.$border_2,
    backgroundColor: colors.$gray10,
  },
  play: { position: 'absolute' },
  fill: { position: 'absolute', inset: 0 },
  more: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.$dim_basic_1 },
  moreText: { ...typeScale.title, color: colors.$white },
});
