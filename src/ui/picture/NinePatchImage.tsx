/*
 * Lays nine images out in three rows so that the corners keep their given size while the pieces
 * between them stretch. The middle column and the middle row take whatever space the corners
 * leave.
 */
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { Image, type PictureSource } from './Image';

/**
 * Both sizes are required because the middle row takes its side widths from the top corners: with
 * a `styleTL` 12 wide, piece 3 is 12 wide too. The bottom corners need the same widths, or the
 * side edges won't line up with them.
 */
type Corner = ImageStyle & { width: number; height: number };

type NinePatchImageProps = {
  /** Nine pieces, row by row. */
  images: readonly PictureSource[];
  styleTL: Corner;
  styleTR: Corner;
  styleBL: Corner;
  styleBR: Corner;
};

/** A picture that stretches without distorting its corners. It fills its parent. */
export function NinePatchImage({
  images,
  styleTL,
  styleTR,
  styleBL,
  styleBR,
}: NinePatchImageProps) {
  const piece = (index: number, style: StyleProp<ImageStyle>) => (
    <Image source={images[index]} style={style} resizeMode="stretch" />
  );
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={styles.row}>
        {piece(0, styleTL)}
        {piece(1, styles.wide)}
        {piece(2, styleTR)}
      </View>
      <View style={[styles.row, styles.middle]}>
        {piece(3, { width: styleTL.width })}
        {piece(4, styles.wide)}
        {piece(5, { width: styleTR.width })}
      </View>
      <View style={styles.row}>
        {piece(6, styleBL)}
        {piece(7, styles.wide)}
        {piece(8, styleBR)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  middle: { flex: 1 },
  wide: { flex: 1 },
});
