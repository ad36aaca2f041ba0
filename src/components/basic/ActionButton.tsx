import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from './CustomText';
import { Pressable } from './Pressable';
import { typeScale } from './typeScale';
import { useInstantPress } from './useInstantPress';

type ActionButtonProps = {
  text: string;
  onPress: () => void;
  /** Black when what it does can be done, else grey. */
  isReady?: boolean;
  /** Grey buttons don't answer, unless they have something to say. */
  isDisabled?: boolean;
  /** Act as soon as the finger touches, not when it lifts. */
  isInstant?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The button that a form or a sheet ends with. */
export function ActionButton({
  text,
  onPress,
  isReady = true,
  isDisabled = !isReady,
  isInstant = false,
  style,
}: ActionButtonProps) {
  const instantPress = useInstantPress(onPress);
  return (
    <Pressable
      accessibilityRole="button"
      disabled={isDisabled}
      style={[styles.button, isReady && { backgroundColor: colors.$active }, style]}
      {...(isInstant ? instantPress : { onPress })}
    >
      <CustomText fontWeight="bold" style={styles.text}>
        {text}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 4,
    backgroundColor: colors.$disabled_1,
  },
  text: { ...typeScale.title, textAlign: 'center', color: colors.$white },
});
