import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { LikeButton } from '@/components/product/LikeButton';
import { openProduct } from '@/components/product/openProduct';
import { ProductPrice } from '@/components/product/ProductPrice';
import { ProductTitle } from '@/components/product/ProductTitle';
import { productLabel } from '@/components/product/productLabel';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { ProductData } from '@/records';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';

/** A product in a section of the home. */
export const HomeProductListItem = memo(function HomeProductListItem({
  data,
  sectionTitle,
}: {
  data: ProductData;
  sectionTitle: string;
}) {
  return (
    <>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={productLabel(data)}
        onPress={() => {
          trackEvent('home_content_group', { type: sectionTitle, content_id: data.id ?? -1 });
          // Without `images`, which a change elsewhere may have added, the page starts with the
          // picture shown here.
          openProduct({ ...data, images: undefined }, 'home');
        }}
      >
        <Image source={{ uri: getThumbnailUrl(data.image?.url, 300) }} style={styles.picture} />
        <ProductTitle product={data} style={styles.title} />
        <ProductPrice product={data} style={styles.price} isSmall />
      </Pressable>
      <LikeButton product={data} tag="" />
    </>
  );
});

const styles = StyleSheet.create({
  picture: {
    width: '100%',
    aspectRatio: 1,
    borderWidth: 0.5,
    borderColor: colors.$gray90_dark,
    backgroundColor: colors.$gray10,
  },
  // The margins on the right keep the texts of neighbouring tiles apart.
  title: { ...typeScale.detail, marginTop: 8, marginRight: 8 },
  // With a larger margin, discounts would stand above their prices on phones 360 points wide.
  price: { marginTop: 4, marginRight: 6 },
});
