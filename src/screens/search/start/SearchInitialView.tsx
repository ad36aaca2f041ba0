import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  postSearchesQuarelRecommendedKeywordsKeywordidClick,
  postSearchesTopKeywordsClick,
} from '@/api/search';
import { CustomText } from '@/components/basic/CustomText';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { SearchCrewListItem } from '@/components/crew/SearchCrewListItem';
import { EmptyState } from '@/components/list/ListState';
import { usePageScroll } from '@/components/page/PageContent';
import { FeedListItem } from '@/components/post/FeedListItem';
import { SearchKeywordHistoryListItem } from '@/components/search/SearchKeywordHistoryListItem';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { keyOfRow } from '@/stores/merge';
import { useStore } from '@/stores/root';
import {
  SearchKeywordPopularListItem,
  SearchKeywordRecommendListItem,
  SearchProductRecentViewedListItem,
} from './KeywordItems';

const RANKS = 10;
const RANKS_IN_COLUMN = 5;
const POSTS = 6;
const CREWS = 10;
const ignore = () => undefined;

/** What there is to search for, before anything is searched. */
export const SearchInitialView = observer(function SearchInitialView({
  submitSearch,
}: {
  submitSearch: (keyword: string) => void;
}) {
  const { SearchStore } = useStore();
  const { bottom } = useSafeAreaInsets();
  const { onScroll } = usePageScroll();
  const history = SearchStore.searchHistoryList;
  const recommended = SearchStore.searchRecommendKeywordList;
  const popular = SearchStore.searchPopularKeywordList.slice(0, RANKS);
  const viewed = SearchStore.searchRecentViewedProductList;
  const posts = SearchStore.searchFeedPopularList.slice(0, POSTS);
  const crews = SearchStore.searchPopularCrewList.slice(0, CREWS);
  const hasNothing = [history, recommended, popular, viewed, posts, crews].every(
    (list) => list.length === 0,
  );
  if (hasNothing) {
    return (
      <View style={styles.empty}>
        <EmptyState text={strings.search_history_empty} drawing="compass" />
      </View>
    );
  }

  const rank = (keywords: typeof popular, before: number) => (
    <View style={styles.column}>
      {keywords.map(({ term }, index) => (
        <SearchKeywordPopularListItem
          key={term}
          keyword={term}
          index={before + index}
          handlePressBtnKeyword={(keyword) => {
            postSearchesTopKeywordsClick({ keyword }).catch(ignore);
            submitSearch(keyword);
          }}
        />
      ))}
    </View>
  );
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      scrollEventThrottle={16}
      onScroll={onScroll}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + 32 }]}
    >
      {history.length > 0 && (
        <Section
          title={strings.recent_search}
          beside={
            <Pressable
              accessibilityRole="button"
              hitSlop={13}
              onPress={() => SearchStore.removeSearchKeywordAll()}
            >
              <CustomText style={styles.deleteAll}>{strings.delete_all}</CustomText>
            </Pressable>
          }
        >
          <Strip gap={12}>
            {history.map((keyword) => (
              <SearchKeywordHistoryListItem
                key={keyword}
                type="cell"
                keyword={keyword}
                handlePressBtnHistory={submitSearch}
                handlePressBtnHistoryRemove={SearchStore.removeSearchKeyword}
              />
            ))}
          </Strip>
        </Section>
      )}
      {recommended.length > 0 && (
        <Section title={strings.search_recommended_keyword}>
          <View style={styles.chips}>
            {recommended.map((record) => (
              <SearchKeywordRecommendListItem
                key={record.id}
                keyword={record}
                handlePressBtnKeyword={({ id = -1, keyword = '' }) => {
                  postSearchesQuarelRecommendedKeywordsKeywordidClick(id).catch(ignore);
                  submitSearch(keyword);
                }}
              />
            ))}
          </View>
        </Section>
      )}
      {popular.length > 0 && (
        <Section title={strings.popular_keyword}>
          <View style={styles.ranks}>
            {rank(popular.slice(0, RANKS_IN_COLUMN), 0)}
            {popular.length > RANKS_IN_COLUMN &&
              rank(popular.slice(RANKS_IN_COLUMN), RANKS_IN_COLUMN)}
          </View>
        </Section>
      )}
      {viewed.length > 0 && (
        <Section title={strings.recent_viewed_product}>
          <Strip gap={10}>
            {viewed.map((product) => (
              <SearchProductRecentViewedListItem key={product.id} data={product} />
            ))}
          </Strip>
        </Section>
      )}
      {posts.length > 0 && (
        <Section title={strings.feed_popular}>
          {posts.map((post) => (
            <View key={keyOfRow(post)} style={styles.post}>
              <FeedListItem data={post} entryPoint="popular_feed" />
            </View>
          ))}
        </Section>
      )}
      {crews.length > 0 && (
        <Section title={strings.popular_crew}>
          {crews.map((crew) => (
            <SearchCrewListItem key={crew.id} data={crew} screen="initSearch" />
          ))}
        </Section>
      )}
    </ScrollView>
  );
});

type SectionProps = { title: string; beside?: ReactNode; children: ReactNode };

const Section = ({ title, beside, children }: SectionProps) => (
  <View>
    <View style={styles.heading}>
      <CustomText
        fontWeight="bold"
        style={typeScale.section}
        props={{ accessibilityRole: 'header' }}
      >
        {title}
      </CustomText>
      {beside}
    </View>
    {children}
  </View>
);

const Strip = ({ gap, children }: { gap: number; children: ReactNode }) => (
  <ScrollView
    horizontal
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={{ gap, paddingHorizontal: 20 }}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  content: { gap: 32, paddingTop: 20 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginBottom: 12,
    paddingHorizontal: 20,
  },
  deleteAll: { ...typeScale.body, color: colors.$txt_secondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 20 },
  ranks: { flexDirection: 'row', gap: 20, paddingHorizontal: 20 },
  column: { flex: 1 },
  post: { borderBottomWidth: 1, borderBottomColor: colors.$gray90_dark },
});
