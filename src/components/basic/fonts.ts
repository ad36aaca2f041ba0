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

const styles = StyleSheet.create({
  regular: { fontFamily: fontFamilies.regular },
  medium: { fontFamily: fontFamilies.medium },
  bold: { fontFamily: fontFamilies.bold },
});

/** The family of a weight as a style; an unknown weight leaves the family as it is. */
export const fontStyle = (weight: FontWeight | undefined) => weight && styles[weight];
