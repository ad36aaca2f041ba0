import type { StyleProp, TextStyle } from 'react-native';
import { emphasisParts } from '@/foundation/text';
import { CustomText, type CustomTextProps } from './CustomText';

type EmphasisTextProps = Omit<CustomTextProps, 'children'> & {
  /** With marks around what is emphasised, and places for the values. */
  text: string;
  values?: (string | number | null | undefined)[];
  emphasis: StyleProp<TextStyle>;
};

export function EmphasisText({ text, values = [], emphasis, ...rest }: EmphasisTextProps) {
  const { style, fontWeight } = rest;
  return (
    <CustomText {...rest}>
      {emphasisParts(text, ...values).map((part) =>
        part.isEmphasised ? (
          <CustomText key={part.text} style={[style, emphasis]} fontWeight={fontWeight}>
            {part.text}
          </CustomText>
        ) : (
          part.text
        ),
      )}
    </CustomText>
  );
}
