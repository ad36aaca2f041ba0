import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { keepFocus } from '../input/keepFocus';
import { useDelayedFlag } from '../motion/useDelayedFlag';
import { CustomText } from './CustomText';
import { Icon, type IconName } from './Icon';
import { Loader } from './Loader';
import { useIsNarrow } from './largeTexts';
import { Pressable } from './Pressable';
import { typeScale } from './typeScale';
import { useInstantPress } from './useInstantPress';

type ActionButtonProps = {
  text: string;
  /** An icon before the text. */
  icon?: IconName;
  onPress: () => void;
  /** Black if the action is possible, else grey. */
  isReady?: boolean;
  /** `!isReady` by default. False if a tap on the grey button explains what is missing. */
  isDisabled?: boolean;
  /** Disabled during a request, with a loader if it takes long. */
  isBusy?: boolean;
  /** The style of a secondary action. */
  isQuiet?: boolean;
  /** Acts on touch-down instead of on release. */
  isInstant?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The main button at the foot of a form or sheet. */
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
  const isNarrow = useIsNarrow();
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
        isNarrow && styles.narrow,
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
        style={[
          styles.text,
          !isReady && { color: colors.$gray70 },
          isQuiet && { color: colors.$black },
          isLate && { opacity: 0 },
        ]}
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
    backgroundColor: colors.$disabled_2,
  },
  narrow: { paddingHorizontal: 4 },
  quiet: { borderWidth: 1, borderColor: colors.$gray30, backgroundColor: colors.$white },
  loader: { position: 'absolute', width: 28, height: 28 },
  text: { ...typeScale.title, flexShrink: 1, textAlign: 'center', color: colors.$white },
});
