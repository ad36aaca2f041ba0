import type { StyleProp, ViewStyle } from 'react-native';
import type { ProductData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { IconButton } from '../basic/IconButton';
import { useProductLike } from './useProductLike';

/** The bookmark over a product's picture: liked products are kept in a list. */
export function LikeButton({
  product,
  tag,
  style,
}: {
  product: ProductData;
  /** What marketing remembers of the user's interest; the product's activity if left out. */
  tag?: string;
  style?: StyleProp<ViewStyle>;
}) {
  const toggle = useProductLike();
  const isLiked = Boolean(product.is_like);
  return (
    <IconButton
      name={isLiked ? 'bookmarkFilled' : 'bookmark'}
      size={24}
      color={isLiked ? colors.$sunrise_orange : colors.$white}
      hasShadow={!isLiked}
      label={isLiked ? `${strings.like_product} ${strings.release}` : strings.like_product}
      style={style}
      onPress={() => toggle(product, tag)}
    />
  );
}
