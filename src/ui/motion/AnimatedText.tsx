/*
 * Draws text through one of two animation libraries, chosen by `isUiThreadAnimated`. The flag also
 * decides which kind of animated style the types accept, because the two libraries' values can't
 * be exchanged.
 */
import type { ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, type TextProps, type TextStyle } from 'react-native';
import Reanimated, { type AnimatedStyle } from 'react-native-reanimated';
import { colors } from '@/foundation/colors';
import { type FontWeight, fontStyle } from '../basic/fonts';

type Shared = { children?: ReactNode; fontWeight?: FontWeight; props?: TextProps };

type AnimatedTextProps = Shared &
  (
    | { isUiThreadAnimated: true; style?: StyleProp<AnimatedStyle<TextStyle>> }
    | { isUiThreadAnimated?: false; style?: Animated.WithAnimatedValue<StyleProp<TextStyle>> }
  );

/** An animated text, driven by `Animated` or by reanimated on the UI thread. */
export function AnimatedText(text: AnimatedTextProps) {
  // Placed last in both style lists, so it wins over font settings in `style`. A `style` inside
  // `props` has no effect, as the `style` attribute follows the spread.
  const weight = fontStyle(text.fontWeight);
  if (text.isUiThreadAnimated) {
    return (
      <Reanimated.Text {...text.props} style={[styles.text, text.style, weight]}>
        {text.children}
      </Reanimated.Text>
    );
  }
  return (
    <Animated.Text {...text.props} style={[styles.text, text.style, weight]}>
      {text.children}
    </Animated.Text>
  );
}

const styles = StyleSheet.create({
  text: { ...fontStyle('regular'), color: colors.$black },
});
