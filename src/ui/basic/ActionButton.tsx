import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { keepFocus } from '../input/keepFocus';
import { useDelayedFlag } from '../motion/useDelayedFlag';
import { CustomText } from './CustomText';
import { Icon, type IconName } from './Icon';
import { Loader } from './Loader';
import { Pressable } from './Pressable';
import { typeScale } from './typeScale';
import { useInstantPress } from './useInstantPress';

type ActionButtonProps = {
  text: string;
  /** Before the text: what is made. */
  icon?: IconName;
  onPress: () => void;
  /** Black when what it does can be done, else grey. */
  isReady?: boolean;
  /** Grey buttons don't answer, unless they have something to say. */
  isDisabled?: boolean;
  /** What it waits for isn't there yet: it takes no press, and shows so when that lasts. */
  isBusy?: boolean;
  /** Leads on to more, and isn't what the screen is for. */
  isQuiet?: boolean;
  /** Act as soon as the finger touches, not when it lifts. */
  isInstant?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The button that a form or a sheet ends with. */
export function ActionButton({
  text,
  icon,
  onPress,
  isReady = true,
  isDisabled = !isReady,
  isBusy = false,
  isInstant = false,
  isQuiet = false,
  style,
}: ActionButtonProps) {
  const instantPress = useInstantPress(onPress);
  const isLate = useDelayedFlag(isBusy);
  return (
    <Pressable
      {...keepFocus}
      accessibilityRole="button"
      accessibilityLabel={text}
      aria-busy={isBusy}
      disabled={isDisabled || isBusy}
      style={[
        styles.button,
        isReady && { backgroundColor: colors.$active },
        isQuiet && styles.quiet,
        style,
        isLate && { backgroundColor: colors.$gray10 },
      ]}
      {...(isInstant ? instantPress : { onPress })}
    >
      {icon && !isLate && (
        <Icon name={icon} size={20} color={colors.$white} behind={colors.$active} />
      )}
      <CustomText
        fontWeight="bold"
        style={[styles.text, isQuiet && { color: colors.$black }, isLate && { opacity: 0 }]}
      >
        {text}
      </CustomText>
      {isLate && <Loader style={styles.loader} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    flexDirection: 'row',
    gap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 4,
    backgroundColor: colors.$disabled_1,
  },
  quiet: { borderWidth: 1, borderColor: colors.$gray30, backgroundColor: colors.$white },
  loader: { position: 'absolute', width: 28, height: 28 },
  text: { ...typeScale.title, flexShrink: 1, textAlign: 'center', color: colors.$white },
});
