import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { ProductData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { getK } from '@/foundation/format/number';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import { CustomText } from '../basic/CustomText';
import { Icon, type IconName } from '../basic/Icon';
import { Image } from '../basic/Image';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { LikeButton } from './LikeButton';
import { ProductPrice } from './ProductPrice';
import { ProductTitle } from './ProductTitle';
import { useOpenProduct } from './useOpenProduct';

export type ProductListItemProps = {
  data: ProductData;
  /** Told to the product's page: where it was opened from. */
  entryPoint: 'second_list' | 'pinned' | 'search' | 'second_detail';
  onPress?: (product: ProductData) => void;
  /** A short card, for a suggestion below something else. */
  isSuggest?: boolean;
  /** In the last row of a short list. */
  isTotalSearchBottom?: boolean;
};

/** A product in a list of two columns. */
export const ProductListItem = observer(function ProductListItem({
  data,
  entryPoint,
  onPress,
  isSuggest = false,
  isTotalSearchBottom = false,
}: ProductListItemProps) {
  const open = useOpenProduct();
  const isShort = isSuggest || isTotalSearchBottom;
  const pictureUrl = getThumbnailUrl(data.images ? data.images[0]?.url : data.image?.url, 300);
  return (
    <View style={[styles.card, isShort && { paddingBottom: 0 }]}>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={data.title}
        onPress={() => open(data, entryPoint, () => onPress?.(data))}
      >
        <View style={styles.picture}>
          {pictureUrl !== '' && <Image source={{ uri: pictureUrl }} style={styles.fill} />}
          {data.status === 2 && (
            <View style={[styles.fill, styles.complete]}>
              <CustomText fontWeight="bold" style={styles.completeText}>
                {strings.trade_complete}
              </CustomText>
            </View>
          )}
          {data.status === 1 && (
            <View style={styles.reserved}>
              <CustomText fontWeight="bold" style={styles.reservedText}>
                {strings.reserved}
              </CustomText>
            </View>
          )}
        </View>
        <View
          style={[styles.texts, data.is_pinned && { marginTop: 6 }, isShort && { minHeight: 0 }]}
        >
          <View style={styles.titleRow}>
            {data.is_pinned && <Icon name="pinFilled" size={20} />}
            <ProductTitle product={data} fontWeight="medium" style={styles.title} />
          </View>
          {!isSuggest && (
            <CustomText style={styles.small} props={{ numberOfLines: 1 }}>
              {data.area?.dong}
            </CustomText>
          )}
          <ProductPrice product={data} />
          {!isSuggest && (
            <View style={styles.counts}>
              <Count icon="bookmark" count={data.like_count} />
              {data.room_count ? (
                <Count icon="chat" count={data.room_count} />
              ) : (
                <Count icon="eye" count={data.view_count} />
              )}
            </View>
          )}
        </View>
      </Pressable>
      <LikeButton product={data} style={styles.like} />
    </View>
  );
});

function Count({ icon, count = 0 }: { icon: IconName; count?: number }) {
  return (
    <View style={styles.count}>
      <Icon name={icon} size={14} color={colors.$gray50} />
      <CustomText style={styles.small}>{getK(count)}</CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 5, paddingBottom: 10 },
  picture: {
    aspectRatio: 1,
    overflow: 'hidden',
    borderWidth: 0.5,
    borderColor: colors.$gray20,
    backgroundColor: colors.$gray10,
  },
  fill: { position: 'absolute', inset: 0 },
  complete: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.$black_a50 },
  completeText: { ...typeScale.row, color: colors.$white },
  reserved: {
    position: 'absolute',
    top: 8,
    left: 8,
    paddingHorizontal: 8,
    paddingVertical: 4,
    backgroundColor: colors.$black_a70,
  },
  reservedText: { ...typeScale.detail, color: colors.$white },
  like: { position: 'absolute', top: 8, right: 13 },
  texts: { marginTop: 8, minHeight: 104, gap: 2 },
  titleRow: { flexDirection: 'row', gap: 2 },
  title: { flex: 1, ...typeScale.card },
  small: { ...typeScale.detail, color: colors.$gray50 },
  counts: { flexDirection: 'row', gap: 8, marginTop: 2 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
