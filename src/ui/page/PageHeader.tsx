import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '../basic/Heading';
import { typeScale } from '../basic/typeScale';
import { FadingTitle } from './FadingTitle';
import { HeaderBand, HeaderLine } from './HeaderBand';

export type PageHeaderProps = {
  title?: string;
  /** The title stands large in the content, and here once that is scrolled away. */
  isTitleInContent?: boolean;
  isScrolled?: boolean;
  /** Whatever stands below it may have the line instead. */
  isLined?: boolean;
  /** The way back, and what belongs beside it. */
  left?: ReactNode;
  right?: ReactNode;
  /** For the wider side. Both take as much, so that the title stands in the middle. */
  sideWidth?: number;
  /** Stays below the title. */
  children?: ReactNode;
};

/** What stays at the top of a page. A line parts it from what is scrolled below. */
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
      {/* Whatever has a line of its own at its foot covers it. */}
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
  // A small button at its end keeps its touches.
  alone: { flexShrink: 1, paddingRight: 16 },
  right: { justifyContent: 'flex-end' },
  title: { ...typeScale.title, flexShrink: 1 },
});
