import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { PictureTile } from '@/ui/picture/PictureTile';
import { openProduct } from './openProduct';

type ProductSimpleListItemProps = {
  data: ProductData;
  /** Called instead of opening the product's page. */
  onPress?: (product: ProductData) => void;
  /** Border colour of the picture. */
  frameColor?: string;
};

/** A small product card: picture and title. */
export function ProductSimpleListItem({
  data,
  onPress,
  frameColor = colors.$gray20,
}: ProductSimpleListItemProps) {
  const { title = '', images, image } = data;
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={title}
      onPress={() => (onPress ? onPress(data) : openProduct(data))}
    >
      <PictureTile
        uri={getThumbnailUrl((images ? images[0] : image)?.url, 300)}
        style={[styles.picture, { borderColor: frameColor }]}
      />
      <CustomText fontWeight="medium" style={styles.title} props={{ numberOfLines: 2 }}>
        {title}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: 80 },
  title: { ...typeScale.detail, marginTop: 4 },
});
