import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { getStoresProductsProductidReservationUsers } from '@/api/products';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { useTradeStatusChange } from '@/components/trade/useTradeStatusChange';
import {
  SCREEN_PRODUCT_DETAIL,
  SCREEN_PRODUCT_TRADER_SELECT,
  SCREEN_REVIEW_DETAIL,
} from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { replace } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { usePagedList } from '@/stores/usePagedList';
import { ActionButton } from '@/ui/basic/ActionButton';
import { useLeaveQuestion } from '@/ui/form/sending/useLeaveQuestion';
import { PagedListView } from '@/ui/list/PagedListView';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { TraderSelectListItem } from './TraderSelectListItem';

/**
 * Lets the seller choose who has reserved or bought the product, among all who have asked about it.
 */
export const TraderSelectScreen = observer(function TraderSelectScreen() {
  const [{ isSelectBuyer, fromScreen, productData }] = useScreenParams(
    SCREEN_PRODUCT_TRADER_SELECT,
  );
  const status = isSelectBuyer ? 2 : 1;
  const productId = productData.id ?? -1;
  const partners = usePagedList(
    {
      name: 'getStoresProductsProductidReservationUsers',
      read: (config) => getStoresProductsProductidReservationUsers(productId, config),
    },
    { product_status: status },
  );
  const [chosenId, setChosenId] = useState<number>();
  // The chosen person may be missing after a reload.
  const chosen = partners.items.find(({ id }) => sameId(id, chosenId));
  const place = fromScreen === SCREEN_PRODUCT_DETAIL ? 'second_detail' : 'second_chat';
  const { question, leaveWithoutAsking } = useLeaveQuestion({
    hasUnsavedInput: chosen !== undefined,
    alertType: isSelectBuyer ? 'buyerSelectCancel' : 'reservationSelectCancel',
  });
  const { change, isChanging } = useTradeStatusChange(place, leaveWithoutAsking);

  async function choose(): Promise<void> {
    if (!chosen) return;
    const changed = await change({ product: productData, status, partnerId: chosen.id });
    if (!changed) return;
    if (!isSelectBuyer) return leaveWithoutAsking();
    const review = {
      isMyReview: true,
      productData: changed,
      orderNumber: changed.order?.order_number ?? '',
    };
    leaveWithoutAsking(() => replace(SCREEN_REVIEW_DETAIL, review));
  }

  return (
    <ScrolledPage
      title={isSelectBuyer ? strings.select_buyer : strings.select_reservation}
      head={<ProductBanner type="trade" productData={productData} />}
      foot={
        <ActionButton
          text={strings.choose}
          isReady={chosen !== undefined}
          isBusy={isChanging}
          onPress={choose}
        />
      }
    >
      <PagedListView
        list={partners}
        emptyText={strings.posting_chat_list_empty}
        drawing="balloons"
        estimatedItemSize={88}
        extraData={chosen}
        renderItem={({ item }) => (
          <TraderSelectListItem
            data={item}
            isChosen={item === chosen}
            onPress={() => setChosenId(item.id)}
          />
        )}
      />
      {question}
    </ScrolledPage>
  );
});
