import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from './CustomText';
import { Pressable } from './Pressable';
import { typeScale } from './typeScale';

type RowButtonProps = {
  text: string;
  /** Accessibility label; in lists it contains the person's name. */
  label?: string;
  /** The action is done, and can be undone or repeated. */
  isDone?: boolean;
  onPress: () => void;
};

/** A button at the end of a list row. Its width doesn't change with its text. */
export const RowButton = ({ text, label = text, isDone = false, onPress }: RowButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    hitSlop={8}
    style={[styles.button, isDone && styles.done]}
    onPress={onPress}
  >
    <CustomText fontWeight="bold" style={[styles.text, isDone && { color: colors.$black }]}>
      {text}
    </CustomText>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    flexShrink: 0,
    minWidth: 72,
    minHeight: 32,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$active,
    backgroundColor: colors.$active,
  },
  done: { borderColor: colors.$gray20, backgroundColor: colors.$white },
  text: { ...typeScale.detail, color: colors.$white },
});
