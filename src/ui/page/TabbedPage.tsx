import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { type Animated, Platform, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { useEvent } from '@/foundation/useEvent';
import { BackButton } from '../basic/BackButton';
import { readFirst } from '../basic/readFirst';
import { useAnimatedValue } from '../motion/useAnimatedValue';
import { HeaderLine, useHeaderHeight } from './HeaderBand';
import { PageContent } from './PageContent';
import { PageFoot } from './PageFoot';
import { PageHeader } from './PageHeader';
import { CollapsingHeaderProvider } from './tabbed/CollapsingHeaderProvider';
import { CollapsingView } from './tabbed/CollapsingView';
import { SharedScroll } from './tabbed/SharedScroll';
import { TabPager } from './tabbed/TabPager';
import { useHeaderDrag } from './tabbed/useHeaderDrag';
import { useSize } from './tabbed/useSize';
import { useIsPast } from './useIsPast';

type PageTab = {
  key: string;
  /** Contains one `PagedListView` or `ScrolledContent`. */
  content: ReactNode;
  /** Keeps the tab mounted once it was opened; true by default. */
  isKept?: boolean;
};

type TabbedPageProps = {
  /**
   * Shown beside the back button once the header has collapsed. Without a title, the collapsing
   * header starts at the top of the screen, below a bar that the screen renders itself.
   */
  title?: string;
  /** The collapsing header, which scrolls away with the current list. Its height can change. */
  head: ReactNode;
  /** Stays at the top: the tabs, and anything else that belongs to all lists. */
  strip?: ReactNode;
  tabs: readonly PageTab[];
  current: number;
  /** The user has swiped to another tab. */
  onChange: (index: number) => void;
  isSwiped?: boolean;
  /** Follows the scroll position of the current list. At 0 the whole header is visible. */
  offset?: Animated.Value;
  /** A fixed footer below all lists, such as a button. */
  foot?: ReactNode;
};

const isWeb = Platform.OS === 'web';
/** Android rounds heights, which would leave a line of the header visible. */
const EDGE = Platform.OS === 'android' ? 1 : 0;
/** Milliseconds without scrolling after which the other lists are aligned. */
const REST = 100;

/** Several lists in tabs below a shared, collapsing header. */
export function TabbedPage({
  title,
  head,
  strip,
  tabs,
  current,
  onChange,
  isSwiped = true,
  offset,
  foot,
}: TabbedPageProps) {
  const ownOffset = useAnimatedValue(0);
  const moved = offset ?? ownOffset;
  const bar = useHeaderHeight();
  const [view, measureView] = useSize();
  const [headSize, measureHead] = useSize();
  const [stripSize, measureStrip] = useSize();
  const isMeasured = view && headSize && stripSize;
  const top = title === undefined ? 0 : bar;
  const travel = Math.max((headSize?.height ?? 0) + top - bar + EDGE, 0);
  // Without a title only the line has to appear, and only over rows.
  const isGone = useIsPast(moved, title === undefined ? travel + 1 : travel) && travel > 0;

  const shownKey = tabs[current]?.key ?? '';
  const [scroll] = useState(() => new SharedScroll(shownKey));
  const pull = useHeaderDrag(scroll);
  useLayoutEffect(() => {
    scroll.resize(travel);
    scroll.show(shownKey);
    moved.setValue(scroll.offset);
  }, [scroll, moved, travel, shownKey]);

  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const follow = useEvent((key: string, y: number) => {
    scroll.follow(key, y);
    if (key !== shownKey) return;
    if (isWeb) moved.setValue(y);
    clearTimeout(resting.current);
    resting.current = setTimeout(() => scroll.align(), REST);
  });

  return (
    <View style={styles.page}>
      <View
        style={[styles.screen, isWeb && ({ overflow: 'clip' } as object)]}
        onLayout={measureView}
      >
        <View style={readFirst}>
          {title !== undefined && (
            <View style={styles.bar}>
              <PageHeader
                title={title}
                isTitleInContent
                left={<BackButton />}
                isScrolled={isGone}
                isLined={isGone && !strip}
              />
            </View>
          )}
          <CollapsingView offset={moved} travel={travel} style={styles.over}>
            <View {...pull}>
              <View onLayout={measureHead}>{head}</View>
              <View onLayout={measureStrip}>{strip}</View>
            </View>
            {isGone && <HeaderLine />}
          </CollapsingView>
        </View>
        {isMeasured && (
          <PageContent hasFoot={Boolean(foot)}>
            <TabPager
              pages={tabs.map(({ key, content, isKept }) => ({
                key,
                isKept,
                content: (
                  <CollapsingHeaderProvider
                    name={key}
                    scroll={scroll}
                    onFollow={follow}
                    scrollOffset={key === shownKey ? moved : undefined}
                    height={top + headSize.height + stripSize.height}
                    travel={travel}
                    minContentHeight={view.height + travel}
                  >
                    {content}
                  </CollapsingHeaderProvider>
                ),
              }))}
              {...view}
              current={current}
              isSwiped={isSwiped}
              onChange={onChange}
              onBeforeSwipe={() => scroll.align()}
            />
          </PageContent>
        )}
      </View>
      {foot && <PageFoot>{foot}</PageFoot>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.$white },
  screen: { flex: 1, overflow: 'hidden' },
  // In front of the collapsing header, which slides under it.
  bar: { zIndex: 1, backgroundColor: colors.$white },
  over: { backgroundColor: colors.$white },
});
