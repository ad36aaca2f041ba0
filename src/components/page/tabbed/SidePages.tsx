import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { pageAt, pagesInSight } from './headRules';

type SidePagesProps = {
  pages: readonly { key: string; content: ReactNode; isKept?: boolean }[];
  width: number;
  height: number;
  current: number;
  isSwiped: boolean;
  onChange: (index: number) => void;
  /** Another page than the current one is about to be seen. */
  onBeforeSwipe: () => void;
};

/** Pages that fill the window, side by side. Each is drawn when somebody first comes to it. */
export function SidePages({
  pages,
  width,
  height,
  current,
  isSwiped,
  onChange,
  onBeforeSwipe,
}: SidePagesProps) {
  const scroll = useRef<ScrollView>(null);
  /** Where a finger has led, which nobody has to follow any more. */
  const place = useRef({ page: -1, width });
  useLayoutEffect(() => {
    const { page, width: last } = place.current;
    place.current = { page: current, width };
    if (page === current && last === width) return;
    scroll.current?.scrollTo({ x: current * width, animated: false });
  }, [current, width]);

  const [inSight, setInSight] = useState<readonly number[]>([]);
  const [opened, setOpened] = useState<readonly string[]>([]);
  const isDrawn = (index: number) =>
    index === current ||
    inSight.includes(index) ||
    (pages[index]?.isKept !== false && opened.includes(pages[index]?.key ?? ''));
  const drawn = pages.filter((_, index) => isDrawn(index)).map(({ key }) => key);
  // Kept from here on, also when another one is shown.
  if (drawn.some((key) => !opened.includes(key))) {
    setOpened([...new Set([...opened, ...drawn])]);
  }

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // A browser also tells of pages below another screen, which have no size.
    if (Math.abs(nativeEvent.layoutMeasurement.width - width) >= 1) return;
    const { x } = nativeEvent.contentOffset;
    const seen = pagesInSight(x, width, pages.length);
    if (seen.length > 1) onBeforeSwipe();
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
      scrollEnabled={isSwiped && pages.length > 1}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScrollBeginDrag={onBeforeSwipe}
      onScroll={follow}
      style={styles.pages}
    >
      {pages.map(({ key, content }, index) => (
        <View key={key} aria-hidden={index !== current} style={{ width, height }}>
          {isDrawn(index) && content}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
