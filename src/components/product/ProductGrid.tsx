import type { ComponentProps, ReactElement } from 'react';
import type { ProductData } from '@/records';
import type { PagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { ProductListItem } from './ProductListItem';

type ProductGridProps = Omit<
  ComponentProps<typeof PagedListView>,
  'list' | 'renderItem' | 'estimatedItemSize'
> & {
  list: PagedList<ProductData>;
  /** Draws other cards. Pass a stable function. */
  renderItem?: (row: { item: ProductData }) => ReactElement;
};

/** Products in two columns. */
export function ProductGrid(props: ProductGridProps) {
  return (
    <PagedListView
      renderItem={renderProduct}
      {...props}
      columns={2}
      estimatedItemSize={290}
      recycleItems
    />
  );
}

const renderProduct = ({ item }: { item: ProductData }) => (
  <ProductListItem data={item} entryPoint={item.is_pinned ? 'pinned' : 'second_list'} />
);
