import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

type RadioRowProps = { text?: string; isChosen: boolean; onPress: () => void };

/** A row with a radio button. */
export const RadioRow = ({ text, isChosen, onPress }: RadioRowProps) => (
  <Pressable
    accessibilityRole="radio"
    aria-checked={isChosen}
    feedback="highlight"
    style={styles.row}
    onPress={onPress}
  >
    <CustomText style={styles.text}>{text}</CustomText>
    <Icon
      name={isChosen ? 'radioOn' : 'radioOff'}
      size={28}
      color={isChosen ? colors.$active : colors.$gray40}
    />
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 20,
  },
  text: { ...typeScale.row, flex: 1 },
});
