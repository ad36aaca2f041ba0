import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type ChoiceButtonProps = {
  text: string;
  /** If false, the text is a placeholder. */
  isChosen: boolean;
  isDisabled?: boolean;
  onPress: () => void;
};

/** Opens a list to choose from, and shows the chosen value. */
export function ChoiceButton({ text, isChosen, isDisabled = false, onPress }: ChoiceButtonProps) {
  const color = isChosen ? colors.$txt_primary_1 : colors.$txt_disabled;
  return (
    <Pressable
      accessibilityRole="button"
      disabled={isDisabled}
      style={styles.button}
      onPress={onPress}
    >
      <CustomText style={[typeScale.row, { color }]}>{text}</CustomText>
      <Icon name="chevronDown" size={32} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
});
