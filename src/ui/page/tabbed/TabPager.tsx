import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  StyleSheet,
  View,
} from 'react-native';
import { inertWhen } from '../../basic/inertWhen';
import { ScrollView } from '../../basic/ScrollView';
import { pageAt, pagesInSight } from './headerOffsets';

type TabPage = {
  key: string;
  content: ReactNode;
  /** Keeps the page mounted once it was visible; true by default. */
  isKept?: boolean;
  /** Mounts the page before it is first visible. */
  isPreloaded?: boolean;
};

export type TabPagerProps = {
  pages: readonly TabPage[];
  width: number;
  height: number;
  current: number;
  isSwiped?: boolean;
  onChange: (index: number) => void;
  /** Called before another page becomes visible. */
  onBeforeSwipe?: () => void;
};

/** Milliseconds for which a swipe's momentum is ignored after a tab was pressed. */
const SETTLING = 1_000;
const LONG_AGO = Number.NEGATIVE_INFINITY;

/** A pager for pages that fill the window. */
export function TabPager({
  pages,
  width,
  height,
  current,
  isSwiped = true,
  onChange,
  onBeforeSwipe,
}: TabPagerProps) {
  const scroll = useRef<ScrollView>(null);
  /** The page scrolled to, which may be due to a swipe, and when a press has last led to one. */
  const place = useRef({ page: 0, width, ledAt: LONG_AGO });
  const goTo = (page: number) => scroll.current?.scrollTo({ x: page * width, animated: false });
  // biome-ignore lint/correctness/useExhaustiveDependencies: fingers do the rest
  useLayoutEffect(() => {
    const { page, width: last } = place.current;
    if (page === current && last === width) return;
    place.current = { page: current, width, ledAt: performance.now() };
    goTo(current);
  }, [current, width]);

  const [openedAt] = useState(current);

  const [inSight, setInSight] = useState<readonly number[]>([]);
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // After a change of the window's width, the pages first have to be positioned again.
    if (Math.abs(nativeEvent.layoutMeasurement.width - width) >= 1) return;
    const { x } = nativeEvent.contentOffset;
    const { page: led, ledAt } = place.current;
    if (performance.now() - ledAt < SETTLING && Math.abs(x - led * width) >= 1) {
      goTo(led);
      return;
    }
    const seen = pagesInSight(x, width, pages.length);
    if (seen.length > 1) onBeforeSwipe?.();
    setInSight((last) => (last.join() === seen.join() ? last : seen));
    const page = pageAt(x, width, pages.length);
    if (page === place.current.page) return;
    place.current.page = page;
    onChange(page);
  };
  return (
    <ScrollView
      ref={scroll}
      horizontal
      pagingEnabled
      bounces={false}
      // A tap on the status bar should scroll the list instead.
      scrollsToTop={false}
      scrollEnabled={isSwiped && pages.length > 1}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      contentOffset={{ x: openedAt * width, y: 0 }}
      onTouchStart={() => {
        place.current.ledAt = LONG_AGO;
      }}
      onScrollBeginDrag={onBeforeSwipe}
      onScroll={follow}
      style={styles.pages}
    >
      {pages.map(({ key, content, isKept, isPreloaded }, index) => {
        const isSeen = index === current || inSight.includes(index);
        return (
          <View key={key} {...inertWhen(!isSeen)} style={[{ width, height }, oneByOne]}>
            <Opened isSeen={isSeen} isKept={isKept} isPreloaded={isPreloaded}>
              {content}
            </Opened>
          </View>
        );
      })}
    </ScrollView>
  );
}

type OpenedProps = Pick<TabPage, 'isKept' | 'isPreloaded'> & {
  isSeen: boolean;
  children: ReactNode;
};

/** Mounts its content when it is first visible. */
function Opened({ isSeen, isKept = true, isPreloaded = false, children }: OpenedProps) {
  const [page] = useState({ wasSeen: isPreloaded });
  page.wasSeen ||= isSeen;
  return isSeen || (isKept && page.wasSeen) ? children : null;
}

// Where a swipe is quick, or the machine slow, a browser would pass over a page. Phones never do.
const oneByOne =
  Platform.OS === 'web' && ({ scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object);

const styles = StyleSheet.create({ pages: { flex: 1 } });
