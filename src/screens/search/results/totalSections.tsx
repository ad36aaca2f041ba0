import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchCrewListItem } from '@/components/crew/SearchCrewListItem';
import { FeedListItem } from '@/components/post/FeedListItem';
import { ProductListItem } from '@/components/product/ProductListItem';
import type { StringKey } from '@/foundation/strings';
import { keyOfRow } from '@/stores/merge';
import { type RootStore, useStore } from '@/stores/root';
import type { useClickReport } from './reportClick';
import { UserListItem } from './UserListItem';

const PRODUCTS = 8;
const OTHERS = 6;

type RowsProps = { report: ReturnType<typeof useClickReport> };

const FoundProducts = observer(function FoundProducts({ report }: RowsProps) {
  const products = useStore().SearchStore.searchTotalProductList.slice(0, PRODUCTS);
  return (
    <View style={styles.products}>
      {products.map((product, index) => (
        <View key={product.id} style={styles.product}>
          <ProductListItem
            data={product}
            entryPoint="search"
            isTotalSearchBottom={index >= products.length - 2}
            onPress={({ id }) => report('product', id)}
          />
        </View>
      ))}
    </View>
  );
});

const FoundCrews = observer(function FoundCrews({ report }: RowsProps) {
  const crews = useStore().SearchStore.searchTotalCrewList.slice(0, OTHERS);
  return crews.map((crew) => (
    <SearchCrewListItem key={crew.id} data={crew} sendSearchTrack={() => report('crew', crew.id)} />
  ));
});

const FoundPosts = observer(function FoundPosts() {
  const posts = useStore().SearchStore.searchTotalFeedList.slice(0, OTHERS);
  return posts.map((post, index) => (
    <FeedListItem
      key={keyOfRow(post)}
      data={post}
      line={index > 0 && 'above'}
      entryPoint="search"
    />
  ));
});

const FoundPeople = observer(function FoundPeople({ report }: RowsProps) {
  const people = useStore().SearchStore.searchTotalUserList.slice(0, OTHERS);
  return people.map((person) => (
    <UserListItem key={person.id} data={person} sendSearchTrack={() => report('user', person.id)} />
  ));
});

export type TotalSection = {
  title: StringKey;
  isFound: (store: RootStore['SearchStore']) => boolean;
  Rows: ComponentType<RowsProps>;
  /** Index of the tab with all results, and the label of its button. */
  tab: number;
  more: StringKey;
};

/** The sections of the overview, in the order of the tabs. */
export const totalSections: TotalSection[] = [
  {
    title: 'store',
    isFound: ({ searchTotalProductList }) => searchTotalProductList.length > 0,
    Rows: FoundProducts,
    tab: 1,
    more: 'store_more',
  },
  {
    title: 'crew',
    isFound: ({ searchTotalCrewList }) => searchTotalCrewList.length > 0,
    Rows: FoundCrews,
    tab: 2,
    more: 'crew_more',
  },
  {
    title: 'post',
    isFound: ({ searchTotalFeedList }) => searchTotalFeedList.length > 0,
    Rows: FoundPosts,
    tab: 3,
    more: 'post_more',
  },
  {
    title: 'account',
    isFound: ({ searchTotalUserList }) => searchTotalUserList.length > 0,
    Rows: FoundPeople,
    tab: 4,
    more: 'account_more',
  },
];

const styles = StyleSheet.create({
  products: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 15 },
  product: { width: '50%' },
});
