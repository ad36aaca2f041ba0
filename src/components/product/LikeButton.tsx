import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ProductData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { counted } from '@/stores/merge';
import { IconButton } from '../basic/IconButton';
import { useProductLike } from './useProductLike';

/** The bookmark over a product's picture: liked products are kept in a list. */
export function LikeButton({
  product,
  tag,
  onToggle,
  style,
}: {
  product: ProductData;
  /** What marketing remembers of the user's interest; the product's activity if left out. */
  tag?: string;
  /** For a list that no store holds. */
  onToggle?: (productId: number, isLiked: boolean) => void;
  style?: StyleProp<ViewStyle>;
}) {
  const toggle = useProductLike();
  const given = Boolean(product.is_like);
  // Until the list brings the record's new state, if it ever does, the button keeps its own.
  const [own, setOwn] = useState<{ id: number; given: boolean }>();
  if (own && (own.id !== product.id || own.given !== given)) setOwn(undefined);
  const isLiked = own ? !own.given : given;
  return (
    <IconButton
      name={isLiked ? 'bookmarkFilled' : 'bookmark'}
      size={24}
      color={isLiked ? colors.$sunrise_orange : colors.$white}
      hasShadow={!isLiked}
      label={isLiked ? `${strings.like_product} ${strings.release}` : strings.like_product}
      style={style}
      onPress={async () => {
        // The record's own count is from before the press as well.
        const like_count = own ? counted(product.like_count, isLiked ? 1 : -1) : product.like_count;
        if (!(await toggle({ ...product, is_like: isLiked, like_count }, tag))) return;
        setOwn(own ? undefined : { id: product.id, given });
        onToggle?.(product.id, !isLiked);
      }}
    />
  );
}
