import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';

/** A product's first picture, marked if it is reserved or sold. */
export function ProductPicture({
  product,
  badge,
}: {
  product: ProductData;
  badge?: StyleProp<TextStyle>;
}) {
  const { images, image, status } = product;
  const uri = getThumbnailUrl((images ? images[0] : image)?.url, 300);
  return (
    <View>
      <Image source={{ uri }} style={styles.picture} />
      {status === 2 && (
        <View style={[styles.picture, styles.complete]}>
          <CustomText fontWeight="bold" style={styles.completeText}>
            {strings.trade_complete}
          </CustomText>
        </View>
      )}
      {status === 1 && (
        <CustomText fontWeight="bold" style={[styles.reserved, badge]}>
          {strings.reserved}
        </CustomText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: {
    width: '100%',
    aspectRatio: 1,
    borderWidth: 0.5,
    borderColor: colors.$gray20,
    backgroundColor: colors.$gray10,
  },
  complete: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$black_a50,
  },
  completeText: { ...typeScale.row, textAlign: 'center', color: colors.$white },
  reserved: {
    ...typeScale.detail,
    position: 'absolute',
    top: 8,
    left: 8,
    paddingHorizontal: 8,
    paddingVertical: 4,
    color: colors.$white,
    backgroundColor: colors.$black_a70,
  },
});
