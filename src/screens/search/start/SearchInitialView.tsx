import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { EmptyState } from '@/ui/list/ListState';
import { AboveKeyboard } from '@/ui/window/AboveKeyboard';
import { PopularCrews, PopularPosts, ViewedProducts } from './contentSections';
import { PopularKeywords, RecentKeywords, RecommendedKeywords } from './keywordSections';

/** What there is to search for, before anything is searched. */
export const SearchInitialView = observer(function SearchInitialView({
  submitSearch,
}: {
  submitSearch: (keyword: string) => void;
}) {
  const { SearchStore } = useStore();
  const { bottom } = useSafeAreaInsets();
  const [isScrolled, setIsScrolled] = useState(false);
  const lists = [
    SearchStore.searchHistoryList,
    SearchStore.searchRecommendKeywordList,
    SearchStore.searchPopularKeywordList,
    SearchStore.searchRecentViewedProductList,
    SearchStore.searchFeedPopularList,
    SearchStore.searchPopularCrewList,
  ];
  if (lists.every((list) => list.length === 0)) {
    return (
      <AboveKeyboard style={styles.empty}>
        <EmptyState text={strings.search_history_empty} drawing="compass" />
      </AboveKeyboard>
    );
  }
  return (
    <AboveKeyboard style={styles.view}>
      <View style={[styles.line, isScrolled && { backgroundColor: colors.$gray90_dark }]} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + 32 }]}
      >
        <RecentKeywords submitSearch={submitSearch} />
        <RecommendedKeywords submitSearch={submitSearch} />
        <PopularKeywords submitSearch={submitSearch} />
        <ViewedProducts />
        <PopularPosts />
        <PopularCrews />
      </ScrollView>
    </AboveKeyboard>
  );
});

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  view: { flex: 1 },
  line: { height: 1, backgroundColor: colors.$white },
  content: { gap: 32, paddingTop: 20 },
});
