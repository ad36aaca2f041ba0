/*
 * Renders its content through `CustomText` in bold and with the role of a header.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextProps, TextStyle } from 'react-native';
import { CustomText } from './CustomText';

type HeadingProps = {
  style: StyleProp<TextStyle>;
  /**
   * Without a number the heading wraps freely; with 1, `CustomText` also turns line breaks in a
   * plain string into spaces.
   */
  lines?: number;
  ellipsizeMode?: TextProps['ellipsizeMode'];
  children: ReactNode;
};

/** A bold heading, which screen readers can jump to. */
export const Heading = ({ style, lines, ellipsizeMode, children }: HeadingProps) => (
  <CustomText
    fontWeight="bold"
    style={style}
    props={{ accessibilityRole: 'header', numberOfLines: lines, ellipsizeMode }}
  >
    {children}
  </CustomText>
);
