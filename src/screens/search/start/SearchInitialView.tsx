import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { Loader } from '@/ui/basic/Loader';
import { ScrollView } from '@/ui/basic/ScrollView';
import { EmptyState, LoadFailure } from '@/ui/list/ListState';
import { AboveKeyboard } from '@/ui/window/AboveKeyboard';
import { PopularCrews, PopularPosts, ViewedProducts } from './contentSections';
import { PopularKeywords, RecentKeywords, RecommendedKeywords } from './keywordSections';
import { useStableSections } from './useStableSections';
import type { StartLists } from './useStartLists';

/** From top to bottom. */
const sections = [
  { list: 'searchHistoryList', Section: RecentKeywords },
  { list: 'searchRecommendKeywordList', Section: RecommendedKeywords },
  { list: 'searchPopularKeywordList', Section: PopularKeywords },
  { list: 'searchRecentViewedProductList', Section: ViewedProducts },
  { list: 'searchFeedPopularList', Section: PopularPosts },
  { list: 'searchPopularCrewList', Section: PopularCrews },
] as const;

type SearchInitialViewProps = {
  lists: StartLists;
  submitSearch: (keyword: string) => void;
};

/** The search's start page: history, recommendations and popular searches. */
export const SearchInitialView = observer(function SearchInitialView({
  lists: { ended, keepsOrder, loadMissing },
  submitSearch,
}: SearchInitialViewProps) {
  const { SearchStore } = useStore();
  const { bottom } = useSafeAreaInsets();
  const [isScrolled, setIsScrolled] = useState(false);
  const filled = sections.filter(({ list }) => SearchStore[list].length > 0);
  // Sections below one that is still loading wait for it while `keepsOrder` is set.
  const firstPending = sections.findIndex(
    (section) => !filled.includes(section) && ended[section.list] === undefined,
  );
  const ready = keepsOrder && firstPending >= 0 ? sections.slice(0, firstPending) : sections;
  const { shown, onScroll, onLayout, keepTop } = useStableSections(
    filled.filter((section) => ready.includes(section)).map(({ list }) => list),
  );
  if (firstPending < 0 && filled.length === 0) {
    return (
      <AboveKeyboard style={styles.empty}>
        {sections.some(({ list }) => ended[list] === false) ? (
          <LoadFailure onRetry={loadMissing} />
        ) : (
          <EmptyState text={strings.search_history_empty} drawing="compass" />
        )}
      </AboveKeyboard>
    );
  }
  return (
    <AboveKeyboard style={styles.view}>
      <View style={[styles.line, isScrolled && { backgroundColor: colors.$gray90_dark }]} />
      <ScrollView
        keyboardDismissMode="on-drag"
        scrollEventThrottle={16}
        onScroll={(event) => {
          setIsScrolled(event.nativeEvent.contentOffset.y > 0);
          onScroll(event);
        }}
        onLayout={onLayout}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + 32 }]}
      >
        {shown.length === 0 && <Loader style={styles.loader} />}
        {sections.map(
          ({ list, Section }) =>
            shown.includes(list) && (
              <View key={list} onLayout={(event) => keepTop(list, event)}>
                <Section submitSearch={submitSearch} />
              </View>
            ),
        )}
      </ScrollView>
    </AboveKeyboard>
  );
});

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  view: { flex: 1 },
  line: { height: 1, backgroundColor: colors.$white },
  // Near the top, so that the opening keyboard doesn't move it.
  loader: { alignSelf: 'center', marginTop: 44 },
  content: { gap: 32, paddingTop: 20 },
});
