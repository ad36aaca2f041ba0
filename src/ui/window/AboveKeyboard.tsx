import { type ReactNode, useState } from 'react';
import { KeyboardAvoidingView, Platform, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { useKeyboard } from './useKeyboard';

/** Fills the space down to the foot of the screen, and keeps its content above the keyboard. */
export function AboveKeyboard({
  children,
  style,
}: {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}) {
  const keyboard = useKeyboard();
  const screen = useSafeAreaFrame();
  const [above, setAbove] = useState(0);
  return (
    <KeyboardAvoidingView
      behavior="padding"
      // On Android it would otherwise keep a gap of the system bars' height after the keyboard has
      // closed.
      enabled={Platform.OS === 'ios' || keyboard > 0}
      // It only knows its position within its parent, which may start below a header.
      keyboardVerticalOffset={above}
      onLayout={({ nativeEvent: { layout } }) => setAbove(screen.height - layout.y - layout.height)}
      style={style}
    >
      {children}
    </KeyboardAvoidingView>
  );
}
