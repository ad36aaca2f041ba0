import { memo } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { SCREEN_SEARCH } from '@/foundation/routes';
import { leave, openOrReturn } from '@/navigation/moves';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { SearchEntry } from './SearchEntry';

type SearchHeaderProps = {
  hasBack: boolean;
  /** Which results the search begins with. */
  searchTab: number;
  bookmarks: { label: string; onPress: () => void };
  onLayout?: (event: LayoutChangeEvent) => void;
};

/** Over a list: leads to the search, and to what the user has kept. */
export const SearchHeader = memo(function SearchHeader({
  hasBack,
  searchTab,
  bookmarks,
  onLayout,
}: SearchHeaderProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View
      style={[styles.bar, { paddingTop: top + 8, paddingLeft: hasBack ? 14 : 24 }]}
      onLayout={onLayout}
    >
      {hasBack && <IconButton name="back" size={32} label={labels.back} onPress={() => leave()} />}
      <SearchEntry
        style={styles.search}
        onPress={() => openOrReturn(SCREEN_SEARCH, { tabIndex: searchTab })}
      />
      <IconButton name="bookmark" size={32} label={bookmarks.label} onPress={bookmarks.onPress} />
    </View>
  );
});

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
