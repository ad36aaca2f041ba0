import { useHeaderHeight } from '@react-navigation/elements';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';
import { FadingTitle } from './FadingTitle';

export type PageHeaderProps = {
  title?: string;
  /** The title stands large in the content, and here once that is scrolled away. */
  isTitleInContent?: boolean;
  /** Beside the way back, as the name of whom one talks to. */
  isTitleAtStart?: boolean;
  isScrolled?: boolean;
  /** Whatever stands below it may have the line instead. */
  isLined?: boolean;
  /** For a screen that rises from the bottom. On a pushed one the navigator draws the way back. */
  left?: ReactNode;
  right?: ReactNode;
  /** Stays below the title. */
  children?: ReactNode;
};

/** Without a header of the navigator's. */
const OWN_HEIGHT = 56;

export function usePageHeaderHeight(): number {
  const { top } = useSafeAreaInsets();
  return useHeaderHeight() || top + OWN_HEIGHT;
}

/** What stays at the top of a page. A line parts it from what is scrolled below. */
export function PageHeader({
  title = '',
  isTitleInContent = false,
  isTitleAtStart = false,
  isScrolled = false,
  isLined = isScrolled,
  left,
  right,
  children,
}: PageHeaderProps) {
  const { top } = useSafeAreaInsets();
  const height = usePageHeaderHeight();
  return (
    <View>
      {isLined && <View style={styles.line} />}
      <View style={[styles.band, { height, paddingTop: top }]}>
        <View style={styles.side}>{left}</View>
        {isTitleInContent ? (
          <FadingTitle text={title} isShown={isScrolled} />
        ) : (
          <CustomText
            fontWeight="bold"
            style={[styles.title, isTitleAtStart && styles.atStart]}
            props={{ numberOfLines: 1, accessibilityRole: title ? 'header' : undefined }}
          >
            {title}
          </CustomText>
        )}
        <View style={[styles.side, styles.right]}>{right}</View>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // Whatever has a line of its own at its foot covers it.
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 1,
    backgroundColor: colors.$gray90_dark,
  },
  band: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 14 },
  side: { minWidth: 40 },
  right: { alignItems: 'flex-end' },
  title: { ...typeScale.title, flex: 1, textAlign: 'center' },
  atStart: { maxWidth: '50%', marginRight: 'auto', textAlign: 'left' },
});
