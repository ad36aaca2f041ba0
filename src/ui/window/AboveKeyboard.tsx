import { type ReactNode, useState } from 'react';
import { KeyboardAvoidingView, Platform, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { useKeyboard } from './useKeyboard';

/** Reaches down to the foot of the screen, and keeps what stands there above the keyboard. */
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
      // On Android it would stay lifted by the height of the system's bars when the keyboard goes.
      enabled={Platform.OS === 'ios' || keyboard > 0}
      // It knows its place only in the view around it, which may begin below a header.
      keyboardVerticalOffset={above}
      onLayout={({ nativeEvent: { layout } }) => setAbove(screen.height - layout.y - layout.height)}
      style={style}
    >
      {children}
    </KeyboardAvoidingView>
  );
}
