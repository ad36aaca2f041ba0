import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { CustomText } from './CustomText';

type HeadingProps = { style: StyleProp<TextStyle>; lines?: number; children: ReactNode };

/** A bold heading, which screen readers can jump to. */
export const Heading = ({ style, lines, children }: HeadingProps) => (
  <CustomText
    fontWeight="bold"
    style={style}
    props={{ accessibilityRole: 'header', numberOfLines: lines }}
  >
    {children}
  </CustomText>
);
