import type { StyleProp, TextStyle } from 'react-native';
import type { ProductData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { CustomText, type CustomTextProps } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { hasBrandBadge } from './discount';
import { TextMark } from './TextMark';

/** Two lines at most, if nothing else is said; what a business sells has its mark behind the last word. */
export function ProductTitle({
  product,
  fontWeight = 'bold',
  style,
  lines = 2,
}: {
  product: ProductData;
  fontWeight?: CustomTextProps['fontWeight'];
  style?: StyleProp<TextStyle>;
  lines?: number;
}) {
  return (
    <CustomText fontWeight={fontWeight} style={style} props={{ numberOfLines: lines }}>
      {product.title}
      {hasBrandBadge(product) && (
        <TextMark gap={3}>
          <Icon name="shieldFilled" size={16} color={colors.$sunrise_orange} />
        </TextMark>
      )}
    </CustomText>
  );
}
