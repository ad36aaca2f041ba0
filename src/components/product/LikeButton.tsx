import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { ProductData } from '@/records';
import { IconToggle } from '@/ui/basic/IconToggle';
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
  return (
    <IconToggle
      icon="bookmark"
      isSet={Boolean(shownProduct(product).is_like)}
      label={`${product.title ?? ''}, ${strings.like_product}`}
      color={colors.$white}
      hasShadow
      style={[styles.corner, style]}
      onPress={() => toggle(product, tag)}
    />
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
