/*
 * Picks the list that continues below the profile's header and draws its rows. Each branch returns
 * the same component in the same place with the same `id`, so React updates one view instead of
 * mounting another when the tab changes. That keeps the header, and the state within it, alive.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FeedListItem } from '@/components/post/FeedListItem';
import { ProfileProductStoreListItem } from '@/components/product/ProfileProductStoreListItem';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { PagedList } from '@/stores/usePagedList';
import { PagedListView, type PagedListViewProps } from '@/ui/list/PagedListView';
import type { ProfileRows as Rows } from './useProfileRows';

type ProfileRowsProps = Pick<
  PagedListViewProps<never>,
  'listTop' | 'refresh' | 'header' | 'footer'
> & {
  /** The endless list below the header. */
  shown: 'products' | 'records' | 'none';
  rows: Rows;
};

/**
 * Stands in where a tab has no endless list, so the header still has a list to scroll in. Created
 * once for the module, it stays the same object between renders.
 */
const none = new PagedList<never>({ items: () => [], load: async () => undefined });

/**
 * A single list for the whole profile, whose header stays mounted while the rows change. The footer
 * follows the first list that ends.
 */
export const ProfileRows = observer(function ProfileRows({
  shown,
  rows: { store, records },
  footer,
  ...page
}: ProfileRowsProps) {
  // Both lists exist side by side; the filter only decides which one is drawn.
  const products = store.isInProgress ? store.inProgress : store.all;
  const list = { records, products, none }[shown];
  // The footer waits until the list has loaded or failed. Otherwise it would show below the header
  // first and jump down when the rows arrive.
  const common = {
    ...page,
    footer: list.isLoaded || list.failure ? footer : undefined,
    id: 'profile',
    recycleItems: true,
    backgroundColor: colors.$white,
    padding: { paddingBottom: 0 },
  };
  if (shown === 'records') {
    return (
      <PagedListView
        {...common}
        list={records}
        emptyText={strings.activity_record_list_empty}
        drawing="campfire"
        estimatedItemSize={180}
        renderItem={({ item, index }) => (
          <FeedListItem data={item} index={index} entryPoint="profile" />
        )}
      />
    );
  }
  // Three products share a row, so 7 products take 3 rows, the last holding one.
  if (shown === 'products') {
    return (
      <PagedListView
        {...common}
        list={products}
        emptyText={
          store.isInProgress
            ? strings.product_progressing_list_empty
            : strings.product_selling_list_empty
        }
        drawing="product"
        columns={3}
        estimatedItemSize={190}
        renderItem={({ item }) => <ProfileProductStoreListItem data={item} />}
      />
    );
  }
  return (
    <PagedListView
      {...common}
      list={none}
      emptyText=""
      estimatedItemSize={190}
      renderItem={() => <View />}
    />
  );
});
