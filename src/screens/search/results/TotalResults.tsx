import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { ProductData } from '@/records';
import { useStore } from '@/stores/root';
import { ActionButton } from '@/ui/basic/ActionButton';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { PopularProducts } from './PopularProducts';
import { useClickReport } from './reportClick';
import type { ResultsProps } from './resultTabs';
import { type TotalSection, totalSections } from './totalSections';
import { useResultList } from './useResultList';

const MAX_PER_KIND = 8;

/** The first results of each kind. */
export const TotalResults = observer(function TotalResults({
  keyword,
  isCurrent,
  openTab,
}: ResultsProps) {
  const { SearchStore } = useStore();
  const report = useClickReport(keyword);
  const sections = () => totalSections.filter(({ isFound }) => isFound(SearchStore));
  const found = useResultList<TotalSection>(
    {
      items: sections,
      // The response contains a few results of each kind, without pagination.
      load: async (query) => {
        const answer = await SearchStore.getSearchesAllAsync(query);
        return answer && { ...answer, data: { results: sections() } };
      },
    },
    { keyword, page_size: MAX_PER_KIND },
    isCurrent,
  );
  return (
    <PagedListView
      {...found}
      id="found"
      emptyText={strings.product_search_list_empty}
      emptyContent={<PopularProducts onPress={reportRecommended} />}
      estimatedItemSize={800}
      keyOf={titleOf}
      renderItem={({ item: { title, Rows, tab, more }, index }) => (
        <View style={{ marginTop: index === 0 ? 20 : 32 }}>
          <Heading style={styles.title}>{strings[title]}</Heading>
          <Rows report={report} />
          <ActionButton
            isQuiet
            text={strings[more]}
            style={styles.more}
            onPress={() => openTab(tab)}
          />
        </View>
      )}
    />
  );
});

const titleOf = ({ title }: TotalSection) => title;

function reportRecommended({ id = -1, title = '', activity, categories }: ProductData): void {
  const activity_product = `${activity?.name ?? ''}_${categories?.[0]?.name ?? ''}`;
  trackEvent('search_result_rec', { product_id: id, title, activity_product });
}

const styles = StyleSheet.create({
  title: { ...typeScale.section, marginBottom: 12, paddingHorizontal: 20 },
  more: { marginTop: 12, marginHorizontal: 20 },
});
