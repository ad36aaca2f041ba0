import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colors } from '@/foundation/colors';
import type { ProductData } from '@/records';
import { CustomText, type CustomTextProps } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { hasBrandBadge } from './discount';
import { TextMark } from './TextMark';

type ProductTitleProps = {
  product: ProductData;
  fontWeight?: CustomTextProps['fontWeight'];
  style?: StyleProp<TextStyle>;
  /** Two at most, if nothing else is said. */
  isOneLine?: boolean;
};

/** What a business sells has its mark behind the last word. */
export function ProductTitle({
  product,
  fontWeight = 'bold',
  style,
  isOneLine = false,
}: ProductTitleProps) {
  const mark = hasBrandBadge(product) && (
    <Icon name="shieldFilled" size={16} color={colors.$sunrise_orange} />
  );
  const title = (
    <CustomText fontWeight={fontWeight} style={style} props={{ numberOfLines: isOneLine ? 1 : 2 }}>
      {product.title}
      {mark && !isOneLine && <TextMark gap={3}>{mark}</TextMark>}
    </CustomText>
  );
  if (!mark || !isOneLine) return title;
  // In the text it would be cut off with the end of a long title.
  return (
    <View style={styles.line}>
      {title}
      {mark}
    </View>
  );
}

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center', gap: 3 } });
