/*
 * Shows a text whose marked parts are styled differently, by nesting a CustomText for each
 * emphasised part in the outer one and leaving the others as plain strings.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { emphasisParts } from '@/foundation/text';
import { CustomText, type CustomTextProps } from './CustomText';
import type { FontWeight } from './fonts';

type EmphasisTextProps = Omit<CustomTextProps, 'children'> & {
  /** With marks around what is emphasised, and places for the values. */
  text: string;
  /**
   * Handed to emphasisParts in this order.
   */
  values?: (string | number | undefined)[];
  emphasis?: StyleProp<TextStyle>;
  /** The text's own weight if left out. */
  emphasisWeight?: FontWeight;
};

export function EmphasisText({
  text,
  values = [],
  emphasis,
  emphasisWeight,
  ...rest
}: EmphasisTextProps) {
  // The text's own colour is passed on to the emphasised parts. It stands before the emphasis
  // style there, so a colour in that style wins.
  const { color } = StyleSheet.flatten(rest.style) ?? {};
  return (
    <CustomText {...rest}>
      {emphasisParts(text, ...values).map((part) =>
        part.isEmphasised ? (
          <CustomText
            key={part.text}
            style={[{ color }, emphasis]}
            fontWeight={emphasisWeight ?? rest.fontWeight}
          >
            {part.text}
          </CustomText>
        ) : (
          part.text
        ),
      )}
    </CustomText>
  );
}
