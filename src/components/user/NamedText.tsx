import type { StyleProp, TextStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { fillText } from '@/foundation/text';
import { EmphasisText } from '@/ui/basic/EmphasisText';

type NamedTextProps = { nickname?: string; text: string; style?: StyleProp<TextStyle> };

/** A text that starts with a person's name in bold. */
export const NamedText = ({ nickname, text, style }: NamedTextProps) => (
  <EmphasisText
    fontWeight="bold"
    text={`<>OOOO<>${fillText(text)}`}
    values={[nickname]}
    emphasis={{ color: colors.$sunrise_orange_60 }}
    style={style}
  />
);
