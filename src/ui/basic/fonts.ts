import { Platform, StyleSheet } from 'react-native';

export type FontWeight = 'regular' | 'medium' | 'bold';

// A browser draws letters that the font lacks in a serif unless told otherwise.
const fallback = Platform.OS === 'web' ? ', system-ui, sans-serif' : '';

/** iOS brings this family along; elsewhere the app's own font goes by these names. */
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

/** An iPhone that doesn't know a name draws its usual font, and then bold text only if told so. */
const weighs = (fontWeight: '400' | '500' | '700') => Platform.OS === 'ios' && { fontWeight };

/** Korean lines end between words, as far as the system can do that. iPhones are told by a property. */
export const wholeWords = Platform.select<object>({
  web: { wordBreak: 'keep-all', overflowWrap: 'anywhere' },
});

const styles = StyleSheet.create({
  regular: { fontFamily: fontFamilies.regular, ...weighs('400') },
  medium: { fontFamily: fontFamilies.medium, ...weighs('500') },
  bold: { fontFamily: fontFamilies.bold, ...weighs('700') },
});

/** The family of a weight as a style; an unknown weight leaves the family as it is. */
export const fontStyle = (weight: FontWeight | undefined) => weight && styles[weight];
