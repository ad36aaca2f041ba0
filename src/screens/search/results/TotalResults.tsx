import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProductData } from '@/api/types';
import { ActionButton } from '@/components/basic/ActionButton';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { SearchCrewListItem } from '@/components/crew/SearchCrewListItem';
import { PagedListView } from '@/components/list/PagedListView';
import { useQueryInSight } from '@/components/list/useQueryInSight';
import { FeedListItem } from '@/components/post/FeedListItem';
import { ProductListItem } from '@/components/product/ProductListItem';
import { UserListItem } from '@/components/user/UserListItem';
import { colors } from '@/foundation/colors';
import { type StringKey, strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { keyOfRow } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { PopularProducts } from './PopularProducts';
import { useClickReport } from './reportClick';
import type { ResultsProps } from './resultTabs';

const PRODUCTS = 8;
const OTHERS = 6;

type Section = {
  title: StringKey;
  more: StringKey;
  /** Where there are more of the kind. */
  tab: number;
  rows: ReactNode[];
};

/** A few of everything that a word finds. */
export const TotalResults = observer(function TotalResults({
  keyword,
  isCurrent,
  openTab,
}: ResultsProps) {
  const { SearchStore } = useStore();
  const report = useClickReport(keyword);

  const sections = (): Section[] => {
    const products = SearchStore.searchTotalProductList.slice(0, PRODUCTS);
    const isInLastRow = (index: number) => index >= products.length - 2;
    const all: Section[] = [
      {
        title: 'store',
        more: 'store_more',
        tab: 1,
        rows: [
          <View key="products" style={styles.products}>
            {products.map((product, index) => (
              <View key={product.id} style={styles.product}>
                <ProductListItem
                  data={product}
                  entryPoint="search"
                  isTotalSearchBottom={isInLastRow(index)}
                  onPress={({ id }) => report('product', id)}
                />
              </View>
            ))}
          </View>,
        ].slice(0, products.length),
      },
      {
        title: 'crew',
        more: 'crew_more',
        tab: 2,
        rows: SearchStore.searchTotalCrewList
          .slice(0, OTHERS)
          .map((crew) => (
            <SearchCrewListItem
              key={crew.id}
              data={crew}
              sendSearchTrack={() => report('crew', crew.id)}
            />
          )),
      },
      {
        title: 'post',
        more: 'post_more',
        tab: 3,
        rows: SearchStore.searchTotalFeedList.slice(0, OTHERS).map((post, index) => (
          <View key={keyOfRow(post)} style={index > 0 && styles.divided}>
            <FeedListItem data={post} entryPoint="search" />
          </View>
        )),
      },
      {
        title: 'account',
        more: 'account_more',
        tab: 4,
        rows: SearchStore.searchTotalUserList
          .slice(0, OTHERS)
          .map((user) => (
            <UserListItem
              key={user.id}
              data={user}
              sendSearchTrack={() => report('user', user.id)}
            />
          )),
      },
    ];
    return all.filter(({ rows }) => rows.length > 0);
  };

  const found = usePagedList<Section>(
    {
      items: sections,
      // The answer holds a few of each kind, and no further page.
      load: async (query) => {
        const answer = await SearchStore.getSearchesAllAsync(query);
        return answer && { ...answer, data: { results: sections() } };
      },
    },
    useQueryInSight({ keyword, page_size: PRODUCTS }, isCurrent),
  );
  return (
    <PagedListView
      id="found"
      list={found}
      emptyText={strings.product_search_list_empty}
      instead={<PopularProducts onPress={reportRecommended} />}
      estimatedItemSize={800}
      keyOf={titleOf}
      padding={styles.content}
      renderItem={({ item: { title, more, tab, rows }, index }) => (
        <View style={{ marginTop: index === 0 ? 20 : 32 }}>
          <CustomText
            fontWeight="bold"
            style={styles.title}
            props={{ accessibilityRole: 'header' }}
          >
            {strings[title]}
          </CustomText>
          {rows}
          <ActionButton text={strings[more]} style={styles.more} onPress={() => openTab(tab)} />
        </View>
      )}
    />
  );
});

const titleOf = ({ title }: Section) => title;

function reportRecommended({ id = -1, title = '', activity, categories }: ProductData): void {
  const activity_product = `${activity?.name ?? ''}_${categories?.[0]?.name ?? ''}`;
  trackEvent('search_result_rec', { product_id: id, title, activity_product });
}

const styles = StyleSheet.create({
  // Clear of the button that floats over the results.
  content: { paddingBottom: 120 },
  title: { ...typeScale.section, marginBottom: 12, paddingHorizontal: 20 },
  products: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 15 },
  product: { width: '50%' },
  divided: { borderTopWidth: 1, borderTopColor: colors.$gray90_dark },
  more: { marginTop: 12, marginHorizontal: 20 },
});
