import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { LikeButton } from './LikeButton';
import { openProduct } from './openProduct';
import { ProductCounts } from './ProductCounts';
import { ProductPicture } from './ProductPicture';
import { ProductPrice } from './ProductPrice';
import { ProductTitle } from './ProductTitle';
import { productLabel } from './productLabel';

type ProductListItemProps = {
  data: ProductData;
  /** Passed to the product's page: where it was opened from. */
  entryPoint: 'second_list' | 'pinned' | 'search' | 'second_detail';
  onPress?: (product: ProductData) => void;
  /** A shorter card, for suggestions below other content. */
  isSuggest?: boolean;
  /** In the last row of a search preview. */
  isTotalSearchBottom?: boolean;
};

/** A product card for two-column lists. */
export const ProductListItem = observer(function ProductListItem({
  data,
  entryPoint,
  onPress,
  isSuggest = false,
  isTotalSearchBottom = false,
}: ProductListItemProps) {
  const isShort = isSuggest || isTotalSearchBottom;
  const title = <ProductTitle product={data} fontWeight="medium" style={styles.title} />;
  return (
    <View style={isShort ? styles.shortCard : styles.card}>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={productLabel(data)}
        onPress={() => {
          onPress?.(data);
          openProduct(data, entryPoint);
        }}
      >
        <ProductPicture product={data} />
        <View style={[isShort ? styles.shortTexts : styles.texts, data.is_pinned && styles.pinned]}>
          {data.is_pinned ? (
            <View style={styles.titleRow}>
              <Icon name="pinFilled" size={20} />
              {title}
            </View>
          ) : (
            title
          )}
          {!isSuggest && (
            <CustomText style={styles.small} props={oneLine}>
              {data.area?.dong}
            </CustomText>
          )}
          <ProductPrice isSmall={isSuggest} product={data} />
          {!isSuggest && <ProductCounts product={data} gap={2} style={styles.counts} />}
        </View>
      </Pressable>
      <LikeButton product={data} style={styles.like} />
    </View>
  );
});

const oneLine = { numberOfLines: 1 };

const styles = StyleSheet.create({
  card: { paddingHorizontal: 5, paddingBottom: 10 },
  shortCard: { paddingHorizontal: 5 },
  like: { right: 5 },
  texts: { marginTop: 8, minHeight: 104, gap: 2 },
  shortTexts: { marginTop: 8, gap: 2 },
  pinned: { marginTop: 6 },
  titleRow: { flexDirection: 'row', gap: 2 },
  title: typeScale.card,
  small: { ...typeScale.detail, color: colors.$txt_secondary },
  counts: { marginTop: 2 },
});
