import { useHeaderHeight } from '@react-navigation/elements';
import { type ReactNode, useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  type Animated,
  type LayoutChangeEvent,
  Platform,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useEvent } from '@/foundation/useEvent';
import { useAnimatedValue } from '../basic/useAnimatedValue';
import { type SharedHead, SharedHeadContext } from '../list/sharedHead';
import { FadingTitle } from './FadingTitle';
import { GivingWay } from './tabbed/GivingWay';
import { HeadScroller, MovedOffset } from './tabbed/HeadScroller';
import { SharedScroll } from './tabbed/SharedScroll';
import { SidePages } from './tabbed/SidePages';
import { useIsPast } from './useIsPast';

export type PageTab = {
  key: string;
  /** Holds one `PagedListView` or one `TabScroll`. */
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
};

const isWeb = Platform.OS === 'web';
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
}: TabbedPageProps) {
  const ownOffset = useAnimatedValue(0);
  const moved = offset ?? ownOffset;
  const insets = useSafeAreaInsets();
  const bar = useHeaderHeight();
  const [window, measureWindow] = useSize();
  const [headSize, measureHead] = useSize();
  const [stripSize, measureStrip] = useSize();
  const isMeasured = window && headSize && stripSize;
  const top = title === undefined ? 0 : bar;
  const travel = Math.max((headSize?.height ?? 0) + top - bar, 0);
  const isGone = useIsPast(moved, travel) && travel > 0;

  const shownKey = tabs[current]?.key ?? '';
  const [scroll] = useState(() => new SharedScroll(shownKey));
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
    <View
      style={[styles.screen, isWeb && ({ overflow: 'clip' } as object)]}
      onLayout={measureWindow}
    >
      {title !== undefined && (
        <View
          style={[styles.bar, { height: bar, paddingTop: insets.top }]}
          pointerEvents="box-none"
        >
          <FadingTitle text={title} isShown={isGone} />
        </View>
      )}
      <GivingWay offset={moved} travel={travel} style={[styles.over, { top }]}>
        <View onLayout={measureHead}>{head}</View>
        <View
          style={[styles.strip, title !== undefined && isGone && styles.lined]}
          onLayout={measureStrip}
        >
          {strip}
        </View>
      </GivingWay>
      {isMeasured && (
        <SidePages
          pages={tabs.map(({ key, content, isKept }) => ({
            key,
            isKept,
            content: (
              <Tab
                name={key}
                scroll={scroll}
                onFollow={follow}
                offset={key === shownKey ? moved : undefined}
                above={top + headSize.height + stripSize.height}
                travel={travel}
                leastHeight={window.height + travel}
              >
                {content}
              </Tab>
            ),
          }))}
          {...window}
          current={current}
          isSwiped={isSwiped}
          onChange={onChange}
          onBeforeSwipe={() => scroll.align()}
        />
      )}
    </View>
  );
}

type TabProps = Pick<SharedHead, 'above' | 'travel' | 'leastHeight'> & {
  name: string;
  scroll: SharedScroll;
  onFollow: (key: string, offset: number) => void;
  offset?: Animated.Value;
  children: ReactNode;
};

function Tab({ name, scroll, onFollow, offset, above, travel, leastHeight, children }: TabProps) {
  const join = useCallback<SharedHead['join']>(
    (scrollTo) => scroll.join(name, scrollTo),
    [scroll, name],
  );
  const shared = useMemo<SharedHead>(
    () => ({
      above,
      travel,
      leastHeight,
      join,
      onScroll: ({ nativeEvent }) => {
        // A browser also tells of lists below another screen, which have no size.
        if (nativeEvent.layoutMeasurement.height > 0) onFollow(name, nativeEvent.contentOffset.y);
      },
      renderScrollComponent: isWeb ? undefined : drawScroller,
    }),
    [name, join, onFollow, above, travel, leastHeight],
  );
  return (
    <MovedOffset.Provider value={offset}>
      <SharedHeadContext.Provider value={shared}>{children}</SharedHeadContext.Provider>
    </MovedOffset.Provider>
  );
}

const drawScroller = (props: ScrollViewProps) => <HeadScroller {...props} />;

type Size = { width: number; height: number };

function useSize() {
  const [size, setSize] = useState<Size>();
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    // In a browser a screen has no size while it is covered.
    if (width === 0) return;
    setSize((last) => (last?.width === width && last.height === height ? last : { width, height }));
  };
  return [size, measure] as const;
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.$white },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 2,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 54,
    backgroundColor: colors.$white,
  },
  over: { position: 'absolute', left: 0, right: 0, zIndex: 1 },
  strip: { borderBottomWidth: 1, borderBottomColor: colors.$white, backgroundColor: colors.$white },
  lined: { borderBottomColor: colors.$gray90_dark },
});
