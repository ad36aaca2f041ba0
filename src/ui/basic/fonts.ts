import { Platform, StyleSheet } from 'react-native';

export type FontWeight = 'regular' | 'medium' | 'bold';

// Browsers would draw letters that the font lacks in a serif font.
const fallback = Platform.OS === 'web' ? ', system-ui, sans-serif' : '';

/** Built into iOS; on other systems these are the names of the app's own font files. */
export const fontFamilies: Record<FontWeight, string> =
  Platform.OS === 'ios'
    ? {
        regular: 'Apple SD Gothic Neo',
        medium: 'Apple SD Gothic Neo Medium',
        bold: 'Apple SD Gothic Neo Bold',
      }
    : {
        regular: `AppleSDGothicNeoR${fallback}`,
        medium: `AppleSDGothicNeoM${fallback}`,
        bold: `AppleSDGothicNeoB${fallback}`,
      };

/** If iOS doesn't find the font family, it uses its default font, which needs the weight. */
const weighs = (fontWeight: '400' | '500' | '700') => Platform.OS === 'ios' && { fontWeight };

/**
 * Breaks Korean lines between words where the system supports it. On iOS that is a prop instead.
 */
export const wholeWords = Platform.select<object>({
  web: { wordBreak: 'keep-all', overflowWrap: 'anywhere' },
});

const styles = StyleSheet.create({
  regular: { fontFamily: fontFamilies.regular, ...weighs('400') },
  medium: { fontFamily: fontFamilies.medium, ...weighs('500') },
  bold: { fontFamily: fontFamilies.bold, ...weighs('700') },
});

/** A weight's font family as a style. An unknown weight keeps the current family. */
export const fontStyle = (weight: FontWeight | undefined) => weight && styles[weight];
