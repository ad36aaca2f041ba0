import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

type HeaderActionProps = { text: string; isReady: boolean; onPress: () => void };

/** A word beside a page's title that finishes what the page is for, once that can be done. */
export const HeaderAction = ({ text, isReady, onPress }: HeaderActionProps) => (
  <Pressable
    accessibilityRole="button"
    aria-disabled={!isReady}
    hitSlop={12}
    onPress={() => isReady && onPress()}
  >
    <CustomText
      fontWeight="bold"
      style={[typeScale.row, { color: isReady ? colors.$sunrise_orange_60 : colors.$gray70_dark }]}
    >
      {text}
    </CustomText>
  </Pressable>
);
