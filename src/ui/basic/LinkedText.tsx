import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { type LinkedPart, linkedParts } from '@/foundation/links';
import { CustomText, type CustomTextProps } from './CustomText';

type LinkedTextProps = Omit<CustomTextProps, 'children'> & {
  /** Its parts will do, where they are known already. */
  text: string | readonly LinkedPart[];
  /** On a dark ground the usual blue can't be read. */
  linkColor?: string;
  onPressLink: (url: string) => void;
  /** Links would else take the long press of whatever the text stands in. */
  onLongPress?: () => void;
};

/** A text whose web addresses can be pressed. */
export function LinkedText({
  text,
  linkColor = colors.$txt_hyperlink,
  onPressLink,
  onLongPress,
  ...rest
}: LinkedTextProps) {
  const parts = useMemo(() => (typeof text === 'string' ? linkedParts(text) : text), [text]);
  let start = 0;
  return (
    <CustomText {...rest}>
      {parts.map(({ text: part, url }) => {
        const key = start;
        start += part.length;
        if (!url) return part;
        return (
          <CustomText
            key={key}
            style={[styles.link, { color: linkColor }]}
            fontWeight={rest.fontWeight}
            props={{ accessibilityRole: 'link', onPress: () => onPressLink(url), onLongPress }}
          >
            {part}
          </CustomText>
        );
      })}
    </CustomText>
  );
}

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } });
