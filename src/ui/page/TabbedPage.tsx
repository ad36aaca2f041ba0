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
import { BelowHead } from './tabbed/BelowHead';
import { GivingWay } from './tabbed/GivingWay';
import { SharedScroll } from './tabbed/SharedScroll';
import { SidePages } from './tabbed/SidePages';
import { useHeadPull } from './tabbed/useHeadPull';
import { useSize } from './tabbed/useSize';
import { useIsPast } from './useIsPast';

type PageTab = {
  key: string;
  /** Holds one `PagedListView` or `ScrolledContent`. */
  content: ReactNode;
  /** Left out, a tab stays once it was opened. */
  isKept?: boolean;
};

type TabbedPageProps = {
  /**
   * Stands beside the way back once the head has gone. Without it the head begins at the very top,
   * below a header that the screen draws.
   */
  title?: string;
  /** Scrolls away with whichever list is shown. It may change its height. */
  head: ReactNode;
  /** Stays at the top: the tabs, and what else belongs to all lists. */
  strip?: ReactNode;
  tabs: readonly PageTab[];
  current: number;
  /** A finger has turned to another tab. */
  onChange: (index: number) => void;
  isSwiped?: boolean;
  /** Follows the list that is shown: 0 at its start, with the whole head in sight. */
  offset?: Animated.Value;
  /** Stays below all lists, as a button. */
  foot?: ReactNode;
};

const isWeb = Platform.OS === 'web';
/** Android rounds heights: a line of the head would stay in sight. */
const EDGE = Platform.OS === 'android' ? 1 : 0;
/** So long a list rests before the others are brought along. */
const REST = 100;

/** Lists side by side below a head that gives way to all of them. */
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
  // Without a title there is only the line to show, and that only over rows.
  const isGone = useIsPast(moved, title === undefined ? travel + 1 : travel) && travel > 0;

  const shownKey = tabs[current]?.key ?? '';
  const [scroll] = useState(() => new SharedScroll(shownKey));
  const pull = useHeadPull(scroll);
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
          <GivingWay offset={moved} travel={travel} style={styles.over}>
            <View {...pull}>
              <View onLayout={measureHead}>{head}</View>
              <View onLayout={measureStrip}>{strip}</View>
            </View>
            {isGone && <HeaderLine />}
          </GivingWay>
        </View>
        {isMeasured && (
          <PageContent hasFoot={Boolean(foot)}>
            <SidePages
              pages={tabs.map(({ key, content, isKept }) => ({
                key,
                isKept,
                content: (
                  <BelowHead
                    name={key}
                    scroll={scroll}
                    onFollow={follow}
                    moves={key === shownKey ? moved : undefined}
                    above={top + headSize.height + stripSize.height}
                    travel={travel}
                    leastHeight={view.height + travel}
                  >
                    {content}
                  </BelowHead>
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
  // What gives way goes below it.
  bar: { zIndex: 1, backgroundColor: colors.$white },
  over: { backgroundColor: colors.$white },
});
