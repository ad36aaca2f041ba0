import { type ReactElement, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { afterPaint } from '@/foundation/schedule';
import { BackButton } from '../basic/BackButton';
import { PageHeader } from './PageHeader';

type FrameFirstProps = {
  /** The screen starts black, so a white frame before it would flash. */
  isBlack?: boolean;
  children: ReactElement;
};

/**
 * Answers the tap that pushes a screen: the next frame shows a header with the back button, and the
 * one after it the screen. Loading its code, rendering it and sending its requests takes slow
 * phones longer.
 */
export function FrameFirst({ isBlack = false, children }: FrameFirstProps) {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => afterPaint(() => setIsShown(true)), []);
  if (isShown) return children;
  return (
    <View style={[styles.screen, isBlack && styles.black]}>
      <PageHeader left={<BackButton color={isBlack ? colors.$white : undefined} />} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  black: { backgroundColor: colors.$black },
});
