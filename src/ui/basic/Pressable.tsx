import {
  // biome-ignore lint/style/noRestrictedImports: this is the one that all others use
  Pressable as NativePressable,
  type PressableProps as NativeProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/foundation/colors';
import { flushTyped } from '../input/debouncedText';
import { pressByKey } from './pressByKey';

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

/** Whatever can be pressed. */
export function Pressable({ style, answer = 'pale', ...props }: PressableProps) {
  return (
    <NativePressable
      onPressIn={flushTyped}
      {...pressByKey(props)}
      // Browsers would stop there with the Tab key all the same.
      {...(props.accessible === false && { tabIndex: -1 })}
      {...props}
      style={({ pressed }) => [style, pressed && answers[answer]]}
    />
  );
}
