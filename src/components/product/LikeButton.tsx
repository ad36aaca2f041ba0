import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { ProductData } from '@/records';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { shownProduct, useProductLike } from './useProductLike';

/** The bookmark button on a product's picture, which adds it to the liked products. */
export const LikeButton = observer(function LikeButton({
  product,
  tag,
  style,
}: {
  product: ProductData;
  /** Tag for the marketing push; the product's activity and category by default. */
  tag?: string;
  style?: StyleProp<ViewStyle>;
}) {
  const toggle = useProductLike();
  const isLiked = Boolean(shownProduct(product).is_like);
  const does = isLiked ? `${strings.like_product} ${strings.release}` : strings.like_product;
  return (
    <Pressable
      accessibilityRole="button"
      acceptsSecondTap
      accessibilityLabel={`${product.title ?? ''}, ${does}`}
      style={[styles.corner, style]}
      onPress={() => toggle(product, tag)}
    >
      <Icon
        name={isLiked ? 'bookmarkFilled' : 'bookmark'}
        color={isLiked ? colors.$sunrise_orange : colors.$white}
        hasShadow={!isLiked}
      />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    padding: 8,
    alignItems: 'flex-end',
  },
});
