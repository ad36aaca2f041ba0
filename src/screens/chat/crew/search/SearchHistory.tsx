import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { SearchKeywordHistoryListItem } from '@/components/search/SearchKeywordHistoryListItem';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { EmptyState } from '@/ui/list/ListState';
import { ScrolledContent } from '@/ui/page/ScrolledContent';

/** The text's second line is about other searches. */
const [nothing = ''] = strings.search_history_empty.split('\n');

/** Earlier searches in chats. */
export const SearchHistory = observer(function SearchHistory({
  onSearch,
}: {
  onSearch: (keyword: string) => void;
}) {
  const { SearchStore } = useStore();
  const keywords = SearchStore.searchChatHistoryList;
  if (keywords.length === 0) {
    return (
      <View style={styles.empty}>
        <EmptyState text={nothing} drawing="compass" />
      </View>
    );
  }
  return (
    <ScrolledContent style={styles.rows}>
      <View style={styles.heading}>
        <Heading style={typeScale.title}>{strings.recent_search}</Heading>
        <Pressable
          accessibilityRole="button"
          hitSlop={13}
          onPress={() => SearchStore.removeChatSearchKeywordAll()}
        >
          <CustomText style={styles.deleteAll}>{strings.delete_all}</CustomText>
        </Pressable>
      </View>
      {keywords.map((keyword) => (
        <SearchKeywordHistoryListItem
          key={keyword}
          type="row"
          keyword={keyword}
          handlePressBtnHistory={onSearch}
          handlePressBtnHistoryRemove={SearchStore.removeChatSearchKeyword}
        />
      ))}
    </ScrolledContent>
  );
});

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  rows: { paddingHorizontal: 20 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 20,
    paddingBottom: 8,
  },
  deleteAll: { ...typeScale.body, color: colors.$txt_secondary },
});
