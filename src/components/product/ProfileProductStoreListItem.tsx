import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { ProductData } from '@/records';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { LikeButton } from './LikeButton';
import { openProduct } from './openProduct';
import { ProductPicture } from './ProductPicture';
import { ProductPrice } from './ProductPrice';
import { ProductTitle } from './ProductTitle';
import { productLabel } from './productLabel';

type ProfileProductStoreListItemProps = {
  data: ProductData;
  onPress?: (product: ProductData) => void;
};

/** A product card for three-column lists. */
export const ProfileProductStoreListItem = observer(function ProfileProductStoreListItem({
  data,
  onPress,
}: ProfileProductStoreListItemProps) {
  const { id, price, buy_price } = data;
  return (
    <View>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={productLabel(data)}
        onPress={() => {
          onPress?.(data);
          openProduct(data);
        }}
      >
        <ProductPicture product={data} />
        <ProductTitle product={data} fontWeight="medium" style={styles.title} />
        {/* Without `previous_price`, so that no price drop is marked here. */}
        <ProductPrice isSmall product={{ id, price, buy_price }} style={styles.price} />
      </Pressable>
      <LikeButton product={data} tag="" />
    </View>
  );
});

const styles = StyleSheet.create({
  title: { ...typeScale.detail, marginTop: 8, marginRight: 8 },
  price: { marginTop: 2 },
});
