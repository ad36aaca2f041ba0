/*
 * Splits the text at the matches of `searched` and hands the parts to `PartedText`, which colours
 * the matches and keeps them in the text's own weight.
 */
import { colors } from '@/foundation/colors';
import { splitByMatch } from '@/foundation/text';
import type { CustomTextProps } from './CustomText';
import { PartedText } from './EmphasisText';

type FoundTextProps = Omit<CustomTextProps, 'children'> & { text: string; searched: string };

/** A text with all search matches highlighted. */
export const HighlightedText = ({ text, searched, ...rest }: FoundTextProps) => (
  <PartedText
    {...rest}
    parts={splitByMatch(text, searched)}
    emphasis={{ color: colors.$sunrise_orange_60 }}
  />
);
