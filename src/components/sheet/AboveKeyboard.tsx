import type { ReactNode } from 'react';
import { KeyboardAvoidingView, Platform, type StyleProp, type ViewStyle } from 'react-native';
import { useKeyboard } from '../window/useKeyboard';

/** Keeps what stands at its foot above the keyboard. */
export function AboveKeyboard({
  children,
  style,
}: {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}) {
  const keyboard = useKeyboard();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      // On Android it would stay lifted by the height of the system's bars when the keyboard goes.
      enabled={Platform.OS === 'ios' || keyboard > 0}
      style={style}
    >
      {children}
    </KeyboardAvoidingView>
  );
}
