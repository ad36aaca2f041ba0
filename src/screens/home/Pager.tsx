import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { useAfterRefresh } from './useAfterRefresh';
import { useIsLater } from './useIsLater';

type PagerProps = {
  count: number;
  /** How far one step goes. */
  pageWidth: number;
  renderPage: (index: number) => ReactNode;
  isRefreshing: boolean;
  /** Space that lets the last page stand at the start as well. */
  spaceAfter?: number;
  /** Between the pages and the dots. */
  dotsGap: number;
};

/** Pages side by side, with a dot for each. Those that nobody has come near aren't drawn yet. */
export function Pager({
  count,
  pageWidth,
  renderPage,
  isRefreshing,
  spaceAfter = 0,
  dotsGap,
}: PagerProps) {
  const scroll = useRef<ScrollView>(null);
  const [current, setCurrent] = useState(0);
  // The second page at first only where it can be seen beside the first.
  const [reached, setReached] = useState(spaceAfter > 0 ? 2 : 1);
  const drawn = useIsLater() ? Math.max(reached, 2) : reached;
  useAfterRefresh(isRefreshing, () => scroll.current?.scrollTo({ x: 0, animated: false }));
  const pages = Array.from({ length: count }, (_, index) => index);
  const shown = Math.min(current, count - 1);
  return (
    <>
      <ScrollView
        ref={scroll}
        horizontal
        pagingEnabled
        snapToInterval={pageWidth}
        decelerationRate="fast"
        scrollEnabled={count > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingRight: spaceAfter }}
        onScroll={({ nativeEvent }) => {
          const place = nativeEvent.contentOffset.x / pageWidth;
          setCurrent(Math.max(0, Math.round(place)));
          setReached((last) => Math.max(last, Math.ceil(place) + 2));
        }}
      >
        {pages.map((index) => (
          <View key={index} style={{ width: pageWidth }}>
            {index < drawn && renderPage(index)}
          </View>
        ))}
      </ScrollView>
      {count > 1 && (
        <View style={[styles.dots, { marginTop: dotsGap }]}>
          {pages.map((index) => (
            <View key={index} style={[styles.dot, index === shown && styles.current]} />
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 6 },
  dot: {
    width: 6,
    height: 6,
    marginHorizontal: 4,
    borderRadius: 3,
    backgroundColor: colors.$disabled_2,
  },
  current: { backgroundColor: colors.$active },
});
