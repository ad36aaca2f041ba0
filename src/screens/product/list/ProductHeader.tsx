import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/basic/IconButton';
import { labels } from '@/components/basic/labels';
import { SearchEntry } from '@/components/search/SearchEntry';
import { colors } from '@/foundation/colors';
import { SCREEN_MY_PROFILE_PRODUCT, SCREEN_SEARCH } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { leave, openOrReturn, push } from '@/navigation/moves';

const PRODUCTS = 1;

/** Leads to the search among products, and to the liked ones. */
export function ProductHeader({
  hasBack,
  onLayout,
}: {
  hasBack: boolean;
  onLayout: (event: LayoutChangeEvent) => void;
}) {
  const { top } = useSafeAreaInsets();
  return (
    <View
      style={[styles.bar, { paddingTop: top + 8, paddingLeft: hasBack ? 14 : 24 }]}
      onLayout={onLayout}
    >
      {hasBack && <IconButton name="back" size={32} label={labels.back} onPress={() => leave()} />}
      <SearchEntry
        style={styles.search}
        onPress={() => openOrReturn(SCREEN_SEARCH, { tabIndex: PRODUCTS })}
      />
      <IconButton
        name="bookmark"
        size={32}
        label={strings.like_product}
        onPress={() => push(SCREEN_MY_PROFILE_PRODUCT, { listType: 'like' })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 8,
    paddingRight: 14,
    backgroundColor: colors.$white,
  },
  search: { flex: 1 },
});
