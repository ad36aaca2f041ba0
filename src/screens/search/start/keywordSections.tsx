import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import {
  postSearchesQuarelRecommendedKeywordsKeywordidClick,
  postSearchesTopKeywordsClick,
} from '@/api/search';
import { SearchKeywordHistoryListItem } from '@/components/search/SearchKeywordHistoryListItem';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { PopularKeyword, RecommendedKeyword } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { SearchKeywordPopularListItem, SearchKeywordRecommendListItem } from './keywordItems';
import { StartSection, Strip } from './StartSection';

type KeywordSectionProps = { submitSearch: (keyword: string) => void };

const RANKS = 10;
const RANKS_IN_COLUMN = 5;
// Reports to the service are sent without waiting for the response.
const ignore = () => undefined;

export const RecentKeywords = observer(function RecentKeywords({
  submitSearch,
}: KeywordSectionProps) {
  const { searchHistoryList, removeSearchKeyword, removeSearchKeywordAll } = useStore().SearchStore;
  if (searchHistoryList.length === 0) return null;
  return (
    <StartSection
      title={strings.recent_search}
      beside={
        <Pressable accessibilityRole="button" hitSlop={13} onPress={() => removeSearchKeywordAll()}>
          <CustomText style={styles.deleteAll}>{strings.delete_all}</CustomText>
        </Pressable>
      }
    >
      <Strip gap={12}>
        {searchHistoryList.map((keyword) => (
          <SearchKeywordHistoryListItem
            key={keyword}
            type="cell"
            keyword={keyword}
            handlePressBtnHistory={submitSearch}
            handlePressBtnHistoryRemove={removeSearchKeyword}
          />
        ))}
      </Strip>
    </StartSection>
  );
});

export const RecommendedKeywords = observer(function RecommendedKeywords({
  submitSearch,
}: KeywordSectionProps) {
  const keywords = useStore().SearchStore.searchRecommendKeywordList;
  if (keywords.length === 0) return null;
  const search = ({ id = -1, keyword = '' }: RecommendedKeyword) => {
    postSearchesQuarelRecommendedKeywordsKeywordidClick(id).catch(ignore);
    submitSearch(keyword);
  };
  return (
    <StartSection title={strings.search_recommended_keyword}>
      <View style={styles.chips}>
        {keywords.map((record) => (
          <SearchKeywordRecommendListItem
            key={record.id}
            keyword={record}
            handlePressBtnKeyword={search}
          />
        ))}
      </View>
    </StartSection>
  );
});

export const PopularKeywords = observer(function PopularKeywords({
  submitSearch,
}: KeywordSectionProps) {
  const keywords = useStore().SearchStore.searchPopularKeywordList.slice(0, RANKS);
  if (keywords.length === 0) return null;
  const search = (keyword: string) => {
    postSearchesTopKeywordsClick({ keyword }).catch(ignore);
    submitSearch(keyword);
  };
  const column = (entries: PopularKeyword[], before: number) => (
    <View style={styles.column}>
      {entries.map(({ term }, index) => (
        <SearchKeywordPopularListItem
          key={term}
          keyword={term}
          index={before + index}
          handlePressBtnKeyword={search}
        />
      ))}
    </View>
  );
  return (
    <StartSection title={strings.popular_keyword}>
      <View style={styles.columns}>
        {column(keywords.slice(0, RANKS_IN_COLUMN), 0)}
        {keywords.length > RANKS_IN_COLUMN &&
          column(keywords.slice(RANKS_IN_COLUMN), RANKS_IN_COLUMN)}
      </View>
    </StartSection>
  );
});

const styles = StyleSheet.create({
  deleteAll: { ...typeScale.body, color: colors.$txt_secondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 20 },
  columns: { flexDirection: 'row', gap: 20, paddingHorizontal: 20 },
  column: { flex: 1 },
});
