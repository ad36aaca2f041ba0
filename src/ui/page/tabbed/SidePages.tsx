import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { inertWhen } from '../../basic/inertWhen';
import { pageAt, pagesInSight } from './headRules';

type SidePage = {
  key: string;
  content: ReactNode;
  /** Left out, a page stays once it was seen. */
  isKept?: boolean;
};

type SidePagesProps = {
  pages: readonly SidePage[];
  width: number;
  height: number;
  current: number;
  isSwiped?: boolean;
  onChange: (index: number) => void;
  /** Another page than the current one is about to be seen. */
  onBeforeSwipe?: () => void;
};

/** So long a swipe may go on by itself when a press has led elsewhere. */
const SETTLING = 1_000;

/** Pages that fill the window, side by side. */
export function SidePages({
  pages,
  width,
  height,
  current,
  isSwiped = true,
  onChange,
  onBeforeSwipe,
}: SidePagesProps) {
  const scroll = useRef<ScrollView>(null);
  /** Where the pages stand; a finger has often led there already. */
  const place = useRef({ page: 0, width, ledAt: 0 });
  const goTo = (page: number) => scroll.current?.scrollTo({ x: page * width, animated: false });
  // biome-ignore lint/correctness/useExhaustiveDependencies: fingers do the rest
  useLayoutEffect(() => {
    const { page, width: last } = place.current;
    if (page === current && last === width) return;
    place.current = { page: current, width, ledAt: Date.now() };
    goTo(current);
  }, [current, width]);

  const [openedAt] = useState(current);

  const [inSight, setInSight] = useState<readonly number[]>([]);
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // In a window of another width the pages still have to be placed.
    if (Math.abs(nativeEvent.layoutMeasurement.width - width) >= 1) return;
    const { x } = nativeEvent.contentOffset;
    const { page: led, ledAt } = place.current;
    if (Date.now() - ledAt < SETTLING && Math.abs(x - led * width) >= 1) {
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
      // A tap on the phone's upper edge is for the list.
      scrollsToTop={false}
      scrollEnabled={isSwiped && pages.length > 1}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      contentOffset={{ x: openedAt * width, y: 0 }}
      onTouchStart={() => {
        place.current.ledAt = 0;
      }}
      onScrollBeginDrag={onBeforeSwipe}
      onScroll={follow}
      style={styles.pages}
    >
      {pages.map(({ key, content, isKept }, index) => {
        const isSeen = index === current || inSight.includes(index);
        return (
          <View key={key} {...inertWhen(!isSeen)} style={[{ width, height }, oneByOne]}>
            <Opened isSeen={isSeen} isKept={isKept}>
              {content}
            </Opened>
          </View>
        );
      })}
    </ScrollView>
  );
}

type OpenedProps = { isSeen: boolean; isKept?: boolean; children: ReactNode };

/** Draws nothing before it is first seen. */
function Opened({ isSeen, isKept = true, children }: OpenedProps) {
  const [page] = useState({ wasSeen: false });
  page.wasSeen ||= isSeen;
  return isSeen || (isKept && page.wasSeen) ? children : null;
}

// Where a swipe is quick, or the machine slow, a browser would pass over a page. Phones never do.
const oneByOne =
  Platform.OS === 'web' && ({ scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object);

const styles = StyleSheet.create({ pages: { flex: 1 } });
