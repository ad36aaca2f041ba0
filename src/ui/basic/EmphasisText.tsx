import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { emphasisParts, type TextPart } from '@/foundation/text';
import { CustomText, type CustomTextProps } from './CustomText';
import type { FontWeight } from './fonts';

type Emphasis = Omit<CustomTextProps, 'children'> & {
  emphasis?: StyleProp<TextStyle>;
  /** The text's own weight by default. */
  emphasisWeight?: FontWeight;
};

/** A text with emphasised parts. */
export function PartedText({
  parts,
  emphasis,
  emphasisWeight,
  ...rest
}: Emphasis & { parts: readonly TextPart[] }) {
  const { color } = StyleSheet.flatten(rest.style) ?? {};
  return (
    <CustomText {...rest}>
      {parts.map(({ text, isEmphasised }, index) =>
        isEmphasised ? (
          <CustomText
            // biome-ignore lint/suspicious/noArrayIndexKey: two parts may say the same
            key={index}
            style={[{ color }, emphasis]}
            fontWeight={emphasisWeight ?? rest.fontWeight}
          >
            {text}
          </CustomText>
        ) : (
          text
        ),
      )}
    </CustomText>
  );
}

type EmphasisTextProps = Emphasis & {
  /** With "<>" around the emphasised part, and placeholders for the values. */
  text: string;
  values?: (string | number | undefined)[];
};

export const EmphasisText = ({ text, values = [], ...rest }: EmphasisTextProps) => (
  <PartedText {...rest} parts={emphasisParts(text, ...values)} />
);
