import { Platform, type StyleProp, View, type ViewStyle } from 'react-native';
import { keepFocus } from '../input/keepFocus';
import { Icon, type IconProps } from './Icon';
import { LoadingIcon } from './LoadingIcon';
import { Pressable, type PressableProps } from './Pressable';
import { useInstantPress } from './useInstantPress';

/** Minimum side of a touch area. */
const TOUCH = 44;

export type IconButtonProps = Omit<IconProps, 'style'> &
  Pick<PressableProps, 'acceptsSecondTap'> & {
    /** The accessibility label. */
    label: string;
    onPress: () => void;
    /** Acts on touch-down instead of on release. */
    isInstant?: boolean;
    isDisabled?: boolean;
    /** Shows a loader in place of the icon. It can still be pressed. */
    isLoading?: boolean;
    style?: StyleProp<ViewStyle>;
  };

/** An icon as a button. The touch area of small ones is extended. */
export function IconButton({
  label,
  onPress,
  isInstant = false,
  isDisabled = false,
  isLoading = false,
  acceptsSecondTap,
  style,
  ...icon
}: IconButtonProps) {
  const { size = 24 } = icon;
  const around = Math.max(0, (TOUCH - size) / 2);
  const instantPress = useInstantPress(onPress, acceptsSecondTap);
  return (
    <Pressable
      {...keepFocus}
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={isDisabled}
      hitSlop={around}
      style={[{ width: size, height: size }, style]}
      {...(isInstant ? instantPress : { onPress, acceptsSecondTap })}
    >
      {isLoading ? <LoadingIcon {...icon} size={size} /> : <Icon {...icon} size={size} />}
      {/* Browsers don't support `hitSlop`. */}
      {Platform.OS === 'web' && around > 0 && (
        <View style={{ position: 'absolute', inset: -around }} />
      )}
    </Pressable>
  );
}
