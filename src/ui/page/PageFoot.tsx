/*
 * Draws a page's bottom bar, padded by the bottom inset, and passes its measured height on so that
 * toasts can stay above it.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { useBarBelowToasts } from '../toast/bars';
import { useBottomInset } from '../window/useKeyboard';

type PageFootProps = {
  /** Shows a line above it. */
  isLined?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A fixed footer of a page. Toasts appear above it. */
export function PageFoot({ isLined = false, style, children }: PageFootProps) {
  const edge = useBottomInset();
  const [height, setHeight] = useState(0);
  // The measured height includes the inset, which is part of the bottom padding, so it is taken
  // off here: a footer 110 high over an inset of 34 counts as 76.
  useBarBelowToasts(height - edge, true);
  return (
    <View
      style={[styles.foot, isLined && styles.lined, { paddingBottom: edge + 16 }, style]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { paddingTop: 10, paddingHorizontal: 20, backgroundColor: colors.$white },
  lined: { borderTopWidth: 1, borderTopColor: colors.$gray90_dark },
});
