import { memo } from 'react';
import { type LayoutChangeEvent, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_SEARCH } from '@/foundation/routes';
import { openOrReturn } from '@/navigation/moves';
import { BackButton } from '@/ui/basic/BackButton';
import { IconButton } from '@/ui/basic/IconButton';
import { HeaderBand } from '@/ui/page/HeaderBand';
import { SearchEntry } from './SearchEntry';

type SearchHeaderProps = {
  hasBack: boolean;
  /** The results tab at which the search opens. */
  searchTab: number;
  bookmarks: { label: string; onPress: () => void };
  onLayout?: (event: LayoutChangeEvent) => void;
};

/** The header of lists, with buttons for the search and the user's bookmarks. */
export const SearchHeader = memo(function SearchHeader({
  hasBack,
  searchTab,
  bookmarks,
  onLayout,
}: SearchHeaderProps) {
  return (
    <HeaderBand style={[styles.bar, !hasBack && { paddingLeft: 24 }]} onLayout={onLayout}>
      {hasBack && <BackButton />}
      <SearchEntry onPress={() => openOrReturn(SCREEN_SEARCH, { tabIndex: searchTab })} />
      <IconButton name="bookmark" size={32} label={bookmarks.label} onPress={bookmarks.onPress} />
    </HeaderBand>
  );
});

const styles = StyleSheet.create({
  bar: { zIndex: 1, gap: 12, backgroundColor: colors.$white },
});
