import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { isolated, type LinkedPart, linkedParts } from '@/foundation/links';
import { CustomText, type CustomTextProps } from './CustomText';
import { growsFreely } from './largeTexts';

type LinkedTextProps = Omit<CustomTextProps, 'children'> & {
  /** A text, or its parts if they were split already. */
  text: string | readonly LinkedPart[];
  /** For dark backgrounds, on which the default blue is unreadable. */
  linkColor?: string;
  onPressLink: (url: string) => void;
  /** Links intercept long presses, so the parent's handler has to be passed on. */
  onLongPress?: () => void;
};

/** A text that somebody has written, whose web addresses are links. */
export function LinkedText({
  text,
  linkColor = colors.$txt_hyperlink,
  onPressLink,
  onLongPress,
  props,
  ...rest
}: LinkedTextProps) {
  const parts = useMemo(() => (typeof text === 'string' ? linkedParts(text) : text), [text]);
  let start = 0;
  return (
    <CustomText {...rest} props={{ ...growsFreely, ...props }}>
      {parts.map(({ text: part, url }) => {
        const key = start;
        start += part.length;
        if (!url) return part;
        return (
          <CustomText
            key={key}
            style={[styles.link, { color: linkColor }]}
            fontWeight={rest.fontWeight}
            props={{
              ...growsFreely,
              onPress: () => onPressLink(url),
              onLongPress,
            }}
          >
            {isolated(part)}
          </CustomText>
        );
      })}
    </CustomText>
  );
}

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } });
