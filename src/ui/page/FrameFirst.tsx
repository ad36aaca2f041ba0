import { type ReactElement, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { afterPaint } from '@/foundation/schedule';
import { BackButton } from '../basic/BackButton';
import { inertWhen } from '../basic/inertWhen';
import { PageHeader } from './PageHeader';

/**
 * Milliseconds for which the first header stays below the screen: a phone tells the app only then of a
 * tap on it that came while the screen was being drawn.
 */
const HEARD_AFTER = 500;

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
  const [isHeaderOver, setIsHeaderOver] = useState(false);
  useEffect(() => afterPaint(() => setIsShown(true)), []);
  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(() => setIsHeaderOver(true), HEARD_AFTER);
    return () => clearTimeout(timer);
  }, [isShown]);
  return (
    <>
      {!isHeaderOver && (
        <View
          {...inertWhen(isShown)}
          style={[StyleSheet.absoluteFill, styles.screen, isBlack && styles.black]}
        >
          <PageHeader left={<BackButton color={isBlack ? colors.$white : undefined} />} />
        </View>
      )}
      {isShown && children}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.$white },
  black: { backgroundColor: colors.$black },
});
