import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { getK } from '@/foundation/format/number';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import { shownProduct } from './useProductLike';

type ProductCountsProps = {
  product: ProductData;
  /** Space between a count and its icon. */
  gap: number;
  style?: StyleProp<ViewStyle>;
};

/** Space between two counts. */
const APART = 8;

/** Counts of likes and chats, or of views while there are no chats. */
export const ProductCounts = observer(function ProductCounts({
  product,
  gap,
  style,
}: ProductCountsProps) {
  const { like_count, room_count, view_count } = shownProduct(product);
  const count = [styles.count, { marginRight: APART - gap }];
  const [icon, other]: [IconName, number?] = room_count
    ? ['chat', room_count]
    : ['eye', view_count];
  return (
    <View style={[styles.counts, { gap }, style]}>
      <Icon name="bookmark" size={14} color={colors.$txt_secondary} />
      <CustomText style={count}>{getK(like_count)}</CustomText>
      <Icon name={icon} size={14} color={colors.$txt_secondary} />
      <CustomText style={count}>{getK(other)}</CustomText>
    </View>
  );
});

const styles = StyleSheet.create({
  counts: { flexDirection: 'row', alignItems: 'center' },
  count: { ...typeScale.detail, color: colors.$txt_secondary },
});
