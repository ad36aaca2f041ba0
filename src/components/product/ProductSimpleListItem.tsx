import { StyleSheet } from 'react-native';
import type { ProductData } from '@/api/types';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { PictureTile } from '../picture/PictureTile';
import { openProduct } from './openProduct';

type ProductSimpleListItemProps = {
  data: ProductData;
  /** In place of the way to the product's page. */
  onPress?: (product: ProductData) => void;
};

/** A product of a small grid: picture and title. */
export function ProductSimpleListItem({ data, onPress }: ProductSimpleListItemProps) {
  const { title = '', images, image } = data;
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={title}
      onPress={() => (onPress ? onPress(data) : openProduct(data))}
    >
      <PictureTile
        uri={getThumbnailUrl((images ? images[0] : image)?.url, 300)}
        style={styles.picture}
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
