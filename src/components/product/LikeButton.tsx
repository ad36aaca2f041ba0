import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ProductData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { IconButton } from '../IconButton';
import { useProductLike } from './useProductLike';

/** The bookmark over a product's picture: liked products are kept in a list. */
export function LikeButton({
  product,
  onToggle,
  style,
}: {
  product: ProductData;
  /** For a list that no store holds. */
  onToggle?: (productId: number, isLiked: boolean) => void;
  style?: StyleProp<ViewStyle>;
}) {
  const toggle = useProductLike();
  const given = Boolean(product.is_like);
  // The list brings the new state when its record changes; until then the button keeps its own.
  // Lists use their rows again for other products.
  const [own, setOwn] = useState({ id: product.id, given, isLiked: given });
  const isLiked = own.id === product.id && own.given === given ? own.isLiked : given;
  return (
    <IconButton
      name={isLiked ? 'bookmarkFilled' : 'bookmark'}
      size={24}
      color={isLiked ? colors.$sunrise_orange : colors.$white}
      hasShadow={!isLiked}
      label={isLiked ? `${strings.like_product} ${strings.release}` : strings.like_product}
      style={style}
      onPress={async () => {
        if (!(await toggle({ ...product, is_like: isLiked }))) return;
        setOwn({ id: product.id, given, isLiked: !isLiked });
        onToggle?.(product.id, !isLiked);
      }}
    />
  );
}
