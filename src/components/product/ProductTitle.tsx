import { Platform, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colors } from '@/foundation/colors';
import type { ProductData } from '@/records';
import { CustomText, type CustomTextProps } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { hasBrandBadge } from './discount';

/** Word joiner: keeps the mark on the line of the last word. */
const JOINED = '\u2060';

type ProductTitleProps = {
  product: ProductData;
  fontWeight?: CustomTextProps['fontWeight'];
  style?: StyleProp<TextStyle>;
  /** One line instead of two. */
  isOneLine?: boolean;
};

/** A product's title; products of businesses have a mark after the last word. */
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
      {mark && !isOneLine && (
        <CustomText style={styles.joined}>
          {JOINED}
          <View style={styles.mark}>{mark}</View>
        </CustomText>
      )}
    </CustomText>
  );
  if (!mark || !isOneLine) return title;
  // Within a long title the mark would be cut off with the text.
  return (
    <View style={styles.line}>
      {title}
      {mark}
    </View>
  );
}

const GAP = 3;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: GAP },
  // Browsers would otherwise still break the line before an icon.
  joined: { ...Platform.select<object>({ web: { whiteSpace: 'nowrap' } }) },
  mark: {
    paddingLeft: GAP,
    transform: [{ translateY: Platform.OS === 'android' ? 3 : 0 }],
    // Otherwise the icon makes the line higher in browsers.
    ...Platform.select<object>({ web: { verticalAlign: 'top' } }),
  },
});
