import { View } from 'react-native';
import { ProfileProductStoreListItem } from '@/components/product/ProfileProductStoreListItem';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { PagedList } from '@/stores/usePagedList';
import { PagedListView, type PagedListViewProps } from '@/ui/list/PagedListView';
import { PostRow } from '../tabs/FirstPosts';
import type { ProfileRows as Rows } from './useProfileRows';

type ProfileRowsProps = Pick<
  PagedListViewProps<never>,
  'listTop' | 'refresh' | 'header' | 'footer'
> & {
  /** The list that goes on below the header. */
  shown: 'products' | 'records' | 'none';
  rows: Rows;
};

const none = new PagedList<never>({ items: () => [], load: async () => undefined });

/** One list for the whole profile: its header stays while other rows take their place below. */
export function ProfileRows({ shown, rows: { store, records }, ...page }: ProfileRowsProps) {
  const common = {
    ...page,
    id: 'profile',
    recycleItems: true,
    ground: colors.$white,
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
        renderItem={({ item, index }) => <PostRow post={item} index={index} />}
      />
    );
  }
  if (shown === 'products') {
    return (
      <PagedListView
        {...common}
        list={store.isInProgress ? store.inProgress : store.all}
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
}
