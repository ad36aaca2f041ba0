/*
 * Draws the paged list of one tab and picks the row component by the kind of record that the tab
 * holds. The props that it doesn't use itself go straight to PagedListView. The guide needs at
 * least one row below it, but the account row depends only on the tab.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import type { OrderSummary, ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { keyOfTrade } from '../keyOfTrade';
import { ProfileProductListItem } from './ProfileProductListItem';
import { ProfileProductPaymentListItem } from './ProfileProductPaymentListItem';
import type { TradeListType } from './productTabs';
import { SettlementAccount } from './SettlementAccount';
import type { ProductControls } from './useProductControls';
import type { TradeTab } from './useTrades';

type TradeListProps = Pick<
  ComponentProps<typeof PagedListView>,
  'id' | 'emptyText' | 'onRefresh' | 'padding'
> & {
  tab: TradeTab;
  listType: TradeListType;
  /**
   * Reaches product rows only, where it turns on the controls.
   */
  isMine: boolean;
  controls: ProductControls;
};

/** The products or orders of one tab. */
export const TradeList = observer(function TradeList({
  tab: { list, listTop, holds, hasReviews = false, hasAccount, guide },
  listType,
  isMine,
  controls,
  ...view
}: TradeListProps) {
  // The casts below rest on `holds` alone, so a tab with the wrong kind would hand its rows the
  // wrong record without a type error. The narrowed list types follow from productTabs, where
  // product tabs occur only under 'sell' and 'like', and order tabs only under 'sell' and 'buy'.
  // Rows are recycled, so a row component must not keep state that belongs to one item.
  return (
    <PagedListView
      {...view}
      list={list}
      listTop={listTop}
      drawing="product"
      estimatedItemSize={holds === 'product' ? 182 : 110}
      keyOf={keyOfTrade}
      recycleItems
      header={
        <>
          {hasAccount && <SettlementAccount />}
          {guide && list.items.length > 0 && <CustomText style={styles.guide}>{guide}</CustomText>}
        </>
      }
      renderItem={({ item }) =>
        holds === 'product' ? (
          <ProfileProductListItem
            data={item as ProductData}
            listType={listType === 'like' ? 'like' : 'sell'}
            isMyProductList={isMine}
            controls={controls}
          />
        ) : (
          <ProfileProductPaymentListItem
            data={item as OrderSummary}
            listType={listType === 'buy' ? 'buy' : 'sell'}
            isVisibleReview={hasReviews}
          />
        )
      }
    />
  );
});

const styles = StyleSheet.create({
  guide: {
    ...typeScale.detail,
    paddingTop: 12,
    paddingHorizontal: 20,
    color: colors.$txt_secondary,
  },
});
