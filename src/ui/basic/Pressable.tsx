import type { Ref } from 'react';
import {
  // biome-ignore lint/style/noRestrictedImports: this is the one that all others use
  Pressable as NativePressable,
  type PressableProps as NativeProps,
  Platform,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/foundation/colors';
import { flushTyped } from '../input/debouncedText';
import { type AcceptsSecondTap, asPress, useDrawnAt } from './doubleTapGuard';
import { pressByKey } from './pressByKey';

/** The immediate feedback: the control fades, a list row gets a background, or nothing. */
const feedbackStyles = {
  fade: { opacity: 0.55 },
  highlight: { backgroundColor: colors.$gray10 },
  none: undefined,
} satisfies Record<string, ViewStyle | undefined>;

export type PressableProps = Omit<NativeProps, 'style'> & {
  ref?: Ref<View>;
  style?: StyleProp<ViewStyle>;
  /**
   * "none" for controls with their own feedback, such as switches, and for those that don't look
   * like controls.
   */
  feedback?: keyof typeof feedbackStyles;
  /** Switches, checkboxes and tabs do by themselves. */
  acceptsSecondTap?: AcceptsSecondTap;
};

const rolesForQuickTaps: unknown[] = ['switch', 'checkbox', 'tab'];

/**
 * VoiceOver taps the middle of a control, and thereby whatever lies over it, unless the control handles
 * `onAccessibilityTap`. It doesn't know tabs, but reads selected buttons.
 */
const forVoiceOver = (
  { accessibilityRole, disabled, role }: Partial<NativeProps>,
  press: NativeProps['onPress'],
): Partial<NativeProps> => ({
  ...(press && { onAccessibilityTap: disabled ? () => undefined : (press as () => void) }),
  ...((role ?? accessibilityRole) === 'tab' && { accessibilityRole: 'button', role: undefined }),
});

/** The app's touchable component; use it for everything that can be pressed. */
export function Pressable({
  style,
  feedback = 'fade',
  acceptsSecondTap,
  ...props
}: PressableProps) {
  const isForQuickTaps = rolesForQuickTaps.includes(props.role ?? props.accessibilityRole);
  const press = asPress(props.onPress, acceptsSecondTap ?? isForQuickTaps, useDrawnAt());
  return (
    <NativePressable
      onPressIn={flushTyped}
      {...pressByKey(props)}
      // Otherwise the Tab key in browsers would still stop here.
      {...(props.accessible === false && { tabIndex: -1 })}
      {...props}
      onPress={press}
      {...(Platform.OS === 'ios' && forVoiceOver(props, press))}
      style={({ pressed }) => [style, pressed && feedbackStyles[feedback]]}
    />
  );
}
