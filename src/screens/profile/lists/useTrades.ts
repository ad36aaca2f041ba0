import type { LegendListRef } from '@legendapp/list/react-native';
import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { useForegroundWhenFocused } from '@/navigation/useForegroundWhenFocused';
import type { OrderSummary, ProductData } from '@/records';
import { profileSources } from '@/stores/profileSources';
import { useStore } from '@/stores/root';
import type { PagedList } from '@/stores/usePagedList';
import type { ProductChip } from '@/stores/user/ownListRequests';
import { useListTop } from '@/ui/list/useListTop';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { type ProductTab, productTabs, type TradeListType } from './productTabs';
import { useMemberList } from './useMemberList';

type Trade = ProductData | OrderSummary;
export type TradeTab = ProductTab & {
  list: PagedList<Trade>;
  listTop?: ReturnType<typeof useListTop<LegendListRef>>;
};

/** Other members see only the first two tabs: products for sale, and those in progress. */
const SHOWN_TO_OTHERS = 2;

/** The tabs of a member's trades with their lists, which load in parallel. */
export function useTrades(listType: TradeListType, keyword: string, userId?: number): TradeTab[] {
  const store = useStore();
  const tabs = productTabs[listType].slice(0, userId === undefined ? undefined : SHOWN_TO_OTHERS);
  const source = (chip: ProductChip) => profileSources.products(store, listType, chip, userId);
  // A fixed number of lists, as hooks require; those without a tab load nothing.
  const query = (chip: ProductChip) => (chip < tabs.length ? { keyword } : null);
  const lists = [
    useMemberList(source(0), query(0)),
    useMemberList(source(1), query(1)),
    useMemberList(source(2), query(2)),
    useMemberList(source(3), query(3)),
  ] as const;
  // The user's own lists are in the store, so the results of a search would outlive this page.
  const forgetSearch = useEvent(() => {
    if (keyword && userId === undefined) store.UserStore.clearMySellProductLists();
  });
  useEffect(() => forgetSearch, []);
  const productsTop = useListTop<LegendListRef>();
  useReloadAfterCreate('product', lists[0], productsTop.scrollToTop);
  useForegroundWhenFocused(() => {
    // The next day, another product can be pulled up.
    if (listType === 'sell' && userId === undefined) lists[0].reloadShownRows();
  });
  // An order moves from tab to tab when its state changes.
  useReloadAfterCreate('order', lists);
  return tabs.map((tab, chip) => ({
    ...tab,
    list: lists[chip as ProductChip],
    listTop: chip === 0 ? productsTop : undefined,
  }));
}
