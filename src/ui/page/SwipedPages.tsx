import { StyleSheet, View } from 'react-native';
import { TabPager, type TabPagerProps } from './tabbed/TabPager';
import { useSize } from './tabbed/useSize';

/** Swipeable pages that fill the rest of their parent. The parent renders the tabs. */
export function SwipedPages(props: Omit<TabPagerProps, 'width' | 'height'>) {
  const [size, measure] = useSize();
  return (
    <View style={styles.pages} onLayout={measure}>
      {size && <TabPager {...props} {...size} />}
    </View>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
