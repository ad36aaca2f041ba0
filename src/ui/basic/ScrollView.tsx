import type { Ref } from 'react';
import {
  // biome-ignore lint/style/noRestrictedImports: this is the one that all others use
  ScrollView as NativeScrollView,
  type ScrollViewProps,
} from 'react-native';

export type ScrollView = NativeScrollView;

/**
 * The app's scroll view: a tap on a control in it works while the keyboard is open, too. React
 * Native's own one would only close the keyboard.
 */
export const ScrollView = (props: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <NativeScrollView keyboardShouldPersistTaps="handled" {...props} />
);
