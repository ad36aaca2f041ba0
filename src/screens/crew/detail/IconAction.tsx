/*
 * Draws a wide, filled button with an icon before a bold text, and passes a press straight to
 * `onPress` without any state of its own.
 */
import { StyleSheet } from 'react-native';
import { CustomText } from '@/components/basic/CustomText';
import { Icon, type IconName } from '@/components/basic/Icon';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';

type IconActionProps = { icon: IconName; text: string; onPress: () => void };

/** A wide button that says by its icon what is made. */
export const IconAction = ({ icon, text, onPress }: IconActionProps) => (
  <Pressable accessibilityRole="button" style={styles.button} onPress={onPress}>
    <Icon name={icon} size={20} color={colors.$white} behind={colors.$active} />
    <CustomText fontWeight="bold" style={styles.text}>
      {text}
    </CustomText>
  </Pressable>
);

/**
 * The height is a minimum, so large text can stretch the button. The background is the same colour
 * that the icon gets as `behind`; change both together.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 4,
    backgroundColor: colors.$active,
  },
  text: { ...typeScale.title, color: colors.$white },
});
