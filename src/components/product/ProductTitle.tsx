import { Platform, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colors } from '@/foundation/colors';
import type { ProductData } from '@/records';
import { CustomText, type CustomTextProps } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { hasBrandBadge } from './discount';

/** Unseen, it keeps the mark from a line of its own. */
const JOINED = '\u2060';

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
      {mark && !isOneLine && (
        <CustomText style={styles.joined}>
          {JOINED}
          <View style={styles.mark}>{mark}</View>
        </CustomText>
      )}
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

const GAP = 3;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: GAP },
  // Browsers break the line before an icon all the same, unless they are told not to.
  joined: { ...Platform.select<object>({ web: { whiteSpace: 'nowrap' } }) },
  mark: {
    paddingLeft: GAP,
    transform: [{ translateY: Platform.OS === 'android' ? 3 : 0 }],
    // Or else a browser makes the line higher.
    ...Platform.select<object>({ web: { verticalAlign: 'top' } }),
  },
});
