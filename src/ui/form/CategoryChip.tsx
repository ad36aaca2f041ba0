import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

type CategoryChipProps = {
  text: string;
  isOn?: boolean;
  role?: 'button' | 'tab';
  /** Text colour while not selected. */
  color?: string;
  /** Without it, the chip is only a label. */
  onPress?: () => void;
};

export function CategoryChip({
  text,
  isOn = false,
  role = 'button',
  color = colors.$txt_secondary,
  onPress,
}: CategoryChipProps) {
  return (
    <Pressable
      accessibilityRole={role}
      aria-selected={isOn}
      disabled={!onPress}
      hitSlop={5}
      style={[styles.chip, isOn && styles.chosen]}
      onPress={onPress}
    >
      <CustomText
        fontWeight={isOn ? 'bold' : 'medium'}
        style={[typeScale.card, { color: isOn ? colors.$txt_primary_2 : color }]}
      >
        {text}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  chosen: { borderColor: colors.$active, backgroundColor: colors.$active },
});
