import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '../basic/Heading';
import { typeScale } from '../basic/typeScale';
import { FadingTitle } from './FadingTitle';
import { HeaderBand, HeaderLine } from './HeaderBand';

export type PageHeaderProps = {
  title?: string;
  /** The content has a large title; the header shows it only when that is scrolled away. */
  isTitleInContent?: boolean;
  isScrolled?: boolean;
  /** Set it to false if something below the header has the line. */
  isLined?: boolean;
  /** The back button, and anything beside it. */
  left?: ReactNode;
  right?: ReactNode;
  /** Width of the wider side. Both get the same width, so that the title is centred. */
  sideWidth?: number;
  /** Fixed content below the title. */
  children?: ReactNode;
};

/** The fixed header of a page. A line separates it from scrolled content. */
export function PageHeader({
  title,
  isTitleInContent = false,
  isScrolled = false,
  isLined = isScrolled,
  left,
  right,
  sideWidth = 44,
  children,
}: PageHeaderProps) {
  const besideTitle = title ? { flexBasis: sideWidth } : undefined;
  return (
    <View>
      {/* Rendered first, so that children with a line of their own cover it. */}
      {isLined && <HeaderLine />}
      <HeaderBand>
        <View style={[styles.side, besideTitle ?? styles.alone]}>{left}</View>
        {isTitleInContent ? (
          <FadingTitle text={title ?? ''} isShown={isScrolled} />
        ) : (
          title && (
            <Heading style={styles.title} lines={1}>
              {title}
            </Heading>
          )
        )}
        <View style={[styles.side, styles.right, besideTitle]}>{right}</View>
      </HeaderBand>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  side: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  // Keeps space free beside a small button, whose touch area extends beyond it.
  alone: { flexShrink: 1, paddingRight: 16 },
  right: { justifyContent: 'flex-end' },
  title: { ...typeScale.title, flexShrink: 1 },
});
