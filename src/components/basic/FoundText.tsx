import type { StyleProp, TextStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { foundParts } from '@/foundation/text';
import { CustomText, type CustomTextProps } from './CustomText';

type FoundTextProps = Omit<CustomTextProps, 'children'> & {
  text: string;
  searched: string;
  style: StyleProp<TextStyle>;
};

/** A text in which everything that was searched for stands out. */
export const FoundText = ({ text, searched, ...rest }: FoundTextProps) => (
  <CustomText {...rest}>
    {foundParts(text, searched).map(({ text: part, isEmphasised }, index) =>
      isEmphasised ? (
        <CustomText
          // biome-ignore lint/suspicious/noArrayIndexKey: a part is known by its place alone
          key={index}
          style={[rest.style, { color: colors.$sunrise_orange_60 }]}
        >
          {part}
        </CustomText>
      ) : (
        part
      ),
    )}
  </CustomText>
);
