import { Platform, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { ProductData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { CustomText, type CustomTextProps } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { hasBrandBadge } from './discount';

/** Unseen, it keeps the mark from a line of its own. */
const JOINED = '\u2060';

/** Two lines at most; what a business sells has its mark behind the last word. */
export function ProductTitle({
  product,
  fontWeight = 'bold',
  style,
}: {
  product: ProductData;
  fontWeight?: CustomTextProps['fontWeight'];
  style?: StyleProp<TextStyle>;
}) {
  return (
    <CustomText fontWeight={fontWeight} style={style} props={{ numberOfLines: 2 }}>
      {product.title}
      {hasBrandBadge(product) && (
        <>
          {JOINED}
          <View style={styles.badge}>
            <Icon name="shieldFilled" size={16} color={colors.$sunrise_orange} />
          </View>
        </>
      )}
    </CustomText>
  );
}

const styles = StyleSheet.create({
  badge: {
    paddingLeft: 3,
    transform: [{ translateY: Platform.OS === 'android' ? 3 : 0 }],
    // Or else a browser makes the line higher.
    ...Platform.select<object>({ web: { verticalAlign: 'top' } }),
  },
});
