/*
 * Shows the menu or the trade status sheet of a product, as the open value says, and carries out
 * the chosen action. Owners can pull up, edit or delete the product and change its status, while
 * others can report or hide it. The sheets report a numeric code that picks an action by its
 * position in a list. Deleting and hiding close the page when they succeed, and a failure ends in
 * an alert or a toast.
 */
import { postStoresProductsProductidReservation } from '@/api/products';
import { retryIdempotent } from '@/api/retry';
import { BottomSheetPostMore, BottomSheetPostReport } from '@/components/post/PostMenus';
import { useProductFailure } from '@/components/product/useProductFailure';
import { BottomSheetTradeStatus } from '@/components/trade/BottomSheetTradeStatus';
import { usePullUp } from '@/components/trade/usePullUp';
import {
  SCREEN_MODAL_PRODUCT_EDIT,
  SCREEN_PRODUCT_DETAIL,
  SCREEN_PRODUCT_TRADER_SELECT,
  SCREEN_REPORT,
} from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn, push } from '@/navigation/moves';
import type { TradeStatus } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import type { ProductPage } from './useProductPage';

/** Idempotent, so it can be retried. */
const putBackOnSale = retryIdempotent(postStoresProductsProductidReservation);

export type OpenMenu = 'more' | 'tradeStatus';

type ProductMenuProps = { page: ProductPage; open?: OpenMenu; onClose: () => void };

/** The product's menu and the sheet for its trade status. */
export function ProductMenu({ page, open, onClose }: ProductMenuProps) {
  const { product, seller, isOwner } = page;
  const { ProductStore } = useStore();
  const toast = useToast();
  const pullUp = usePullUp();
  const reservations = useRequest('postStoresProductsProductidReservation', 'write');
  // Unmounts the sheet, which may still be closing, before the alert opens.
  const failure = useProductFailure(onClose);

  // Closes the page after the toast was shown, so that the toast stays on the screen below.
  const leaveSoon = () => setTimeout(page.close, 0);

  // Stands after all hooks, so their order doesn't change when the product arrives. The actions
  // below can rely on a product because of it.
  if (!product) return null;

  const remove = async () => {
    try {
      const answer = await ProductStore.deleteStoresProductsProductidAsync(product);
      // Without an answer of status 200 the page stays open and no toast appears.
      if (answer?.status !== 200) return;
      toast.show('deletedPost', { data: { icon: 'check' } });
      leaveSoon();
    } catch (error) {
      failure.showFailure(error);
    }
  };
  // Unlike deleting, this closes the page without a toast of success, and its failure is shown as
  // a toast and not as an alert.
  const hide = async () => {
    try {
      const body = { block_goods_id: product.id };
      const answer = await ProductStore.postUsersAddBlockGoodsAsync(body);
      if (answer?.status === 200) leaveSoon();
    } catch (error) {
      failureToast(toast, error);
    }
  };
  // Sets the status to 0 with a request that may be repeated. What it returns goes to
  // ProductStore.publishTradeStatus, and the event carries -1 as the buyer because no buyer is
  // chosen on this path.
  const putOnSale = async () => {
    try {
      await reservations.run((config) => putBackOnSale(product.id, { status: 0 }, config), {
        afterwards: [
          (changed) => ProductStore.publishTradeStatus(changed),
          () =>
            trackEvent('selling_status', {
              status: 'selling',
              place: 'second_detail',
              buyer_id: -1,
              product_id: product.id,
            }),
        ],
      });
    } catch (error) {
      failure.showFailure(error);
    }
  };
  // Only status 0 is set right here. Any other status continues on the trader screen, which is
  // told to select a buyer for status 2 alone: status 1 opens it with isSelectBuyer false.
  const changeStatus = (status: TradeStatus) => {
    if (status === 0) return putOnSale();
    openOrReturn(SCREEN_PRODUCT_TRADER_SELECT, {
      isSelectBuyer: status === 2,
      fromScreen: SCREEN_PRODUCT_DETAIL,
      productData: product,
    });
  };
  // The position is the code that the owner's sheet reports: 0 pulls up, 1 edits and 2 deletes.
  // Reordering this list changes what the sheet's entries do. A code without an entry does
  // nothing.
  const ownerActions = [
    () => pullUp(product, 'second_detail'),
    () => push(SCREEN_MODAL_PRODUCT_EDIT, { originData: product }),
    remove,
  ];
  // Works by position too: 0 reports the product and 1 hides it.
  const visitorActions = [
    () =>
      push(SCREEN_REPORT, {
        reportType: 'product',
        reportProductData: product,
        reportUserData: seller,
      }),
    hide,
  ];

  // The alert takes precedence over both sheets, whatever open says.
  if (failure.alert) return failure.alert;
  if (open === 'tradeStatus') {
    return (
      <BottomSheetTradeStatus productData={product} onCallback={changeStatus} onDismiss={onClose} />
    );
  }
  if (open !== 'more') return null;
  return isOwner ? (
    <BottomSheetPostMore
      productData={product}
      onCallback={(code) => ownerActions[code]?.()}
      onDismiss={onClose}
    />
  ) : (
    <BottomSheetPostReport onCallback={(code) => visitorActions[code]?.()} onDismiss={onClose} />
  );
}
