import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  // biome-ignore lint/style/noRestrictedImports: this is the text that all others use
  Text,
  type TextProps,
  type TextStyle,
} from 'react-native';
import { colors } from '@/foundation/colors';
import { asPress } from './doubleTapGuard';
import { type FontWeight, fontStyle, wholeWords } from './fonts';
import { MAX_TEXT_SCALE } from './largeTexts';
import { pressByKey } from './pressByKey';

export type CustomTextProps = {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
  /** Takes precedence over a font family in `style`. */
  fontWeight?: FontWeight;
  /** Other props of the native text. */
  props?: TextProps;
};

/** The app's text component; use it for every text. */
export function CustomText({ children, style, fontWeight, props }: CustomTextProps) {
  const press = props?.onPress && {
    // Android's screen reader finds no other controls within a text.
    accessibilityRole: 'link' as const,
    onPress: asPress(props.onPress),
  };
  // On phones a single line would end at the first line break of the text; browsers go on.
  const isOneLine = props?.numberOfLines === 1 && typeof children === 'string';
  return (
    <Text
      lineBreakStrategyIOS="hangul-word"
      maxFontSizeMultiplier={MAX_TEXT_SCALE}
      {...(press && pressByKey(props))}
      {...props}
      {...press}
      style={[styles.text, style, fontStyle(fontWeight)]}
    >
      {isOneLine ? children.replace(/\s*\n\s*/g, ' ') : children}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: {
    flexShrink: 1,
    ...fontStyle('regular'),
    color: colors.$txt_primary_1,
    ...wholeWords,
  },
});
