import type { StyleProp, TextStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { fillText } from '@/foundation/text';
import { EmphasisText } from '@/ui/basic/EmphasisText';

type NamedTextProps = { nickname?: string; text: string; style?: StyleProp<TextStyle> };

/** What is said or asked about somebody. It begins with their name, which stands out. */
export const NamedText = ({ nickname, text, style }: NamedTextProps) => (
  <EmphasisText
    fontWeight="bold"
    text={`<>OOOO<>${fillText(text)}`}
    values={[nickname]}
    emphasis={{ color: colors.$sunrise_orange_60 }}
    style={style}
  />
);
