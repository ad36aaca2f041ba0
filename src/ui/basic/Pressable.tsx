import {
  type GestureResponderEvent,
  // biome-ignore lint/style/noRestrictedImports: this is the one that all others use
  Pressable as NativePressable,
  type PressableProps as NativeProps,
  Platform,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/foundation/colors';
import { tellTyped } from '../input/typing';

/** What a finger sees at once: the control pales, a row of a list gets a ground, or nothing. */
const answers = {
  pale: { opacity: 0.55 },
  ground: { backgroundColor: colors.$gray10 },
  none: undefined,
} satisfies Record<string, ViewStyle | undefined>;

export type PressableProps = Omit<NativeProps, 'style'> & {
  style?: StyleProp<ViewStyle>;
  /** Nothing where the control answers by itself, like a switch, or is no control to the eye. */
  answer?: keyof typeof answers;
};

/** What is pressed by these keys in a browser. The toolkit leaves that to the browser, which doesn't know. */
const keyRoles: Readonly<Record<string, readonly (string | null)[]>> = {
  Enter: ['link'],
  ' ': ['checkbox', 'radio', 'switch', 'tab'],
};

function pressByKey(event: KeyboardEvent, { onPress, disabled }: PressableProps) {
  const control = event.currentTarget as Element;
  const isMeant = keyRoles[event.key]?.includes(control.getAttribute('role'));
  if (event.target !== control || !isMeant) return;
  // The space bar would scroll.
  event.preventDefault();
  if (!event.repeat && !disabled) onPress?.(event as unknown as GestureResponderEvent);
}

/** Whatever can be pressed. */
export function Pressable({ style, answer = 'pale', ...props }: PressableProps) {
  return (
    <NativePressable
      onPressIn={tellTyped}
      {...(Platform.OS === 'web' && {
        onKeyDown: (event: KeyboardEvent) => pressByKey(event, props),
      })}
      // Browsers would stop there with the Tab key all the same.
      {...(props.accessible === false && { tabIndex: -1 })}
      {...props}
      style={({ pressed }) => [style, pressed && answers[answer]]}
    />
  );
}
