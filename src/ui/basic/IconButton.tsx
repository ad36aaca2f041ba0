import { useEffect, useRef } from 'react';
import { Platform, type StyleProp, View, type ViewStyle } from 'react-native';
import { tellClosed } from '@/navigation/quickTaps';
import { keepFocus } from '../input/keepFocus';
import { Icon, type IconProps } from './Icon';
import { Pressable } from './Pressable';
import { useInstantPress } from './useInstantPress';

/** The smallest side that a finger finds without looking. */
const TOUCH = 44;

export type IconButtonProps = Omit<IconProps, 'style'> & {
  /** What a screen reader says. */
  label: string;
  onPress: () => void;
  /** Act as soon as the finger touches, not when it lifts. */
  isInstant?: boolean;
  isDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** An icon that does something. Small ones answer touches around them too. */
export function IconButton({
  label,
  onPress,
  isInstant = false,
  isDisabled = false,
  style,
  ...icon
}: IconButtonProps) {
  const { size = 24 } = icon;
  const around = Math.max(0, (TOUCH - size) / 2);
  const wasPressed = useRef(false);
  const press = () => {
    wasPressed.current = true;
    onPress();
  };
  const instantPress = useInstantPress(press);
  // A press may take it away with its row: the second of two quick taps would hit the next one's.
  useEffect(() => () => (wasPressed.current ? tellClosed() : undefined), []);
  return (
    <Pressable
      {...keepFocus}
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={isDisabled}
      hitSlop={around}
      style={[{ width: size, height: size }, style]}
      {...(isInstant ? instantPress : { onPress: press })}
    >
      <Icon {...icon} size={size} />
      {/* Browsers know no hit slop. */}
      {Platform.OS === 'web' && around > 0 && (
        <View style={{ position: 'absolute', inset: -around }} />
      )}
    </Pressable>
  );
}
