import { useState } from 'react';
import { errorCode, errorStatus, isCanceled } from '@/api/errors';
import { getStoresProductsProductid, postStoresProductsProductidReservation } from '@/api/products';
import type { ProductData, TradeStatus } from '@/api/types';
import type { EventParams } from '@/foundation/tracking/events';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import type { AlertProps } from '../alert/Alert';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

/** A safe payment is under way. */
const CODE_PAYMENT = 20202;

const names = ['selling', 'reserve', 'sold'] as const;

type Change = { product: Partial<ProductData>; status: TradeStatus; partnerId: number };

/**
 * The seller says how the trade with somebody stands. While a safe payment is under way nothing can
 * be changed: `leavePage` then follows the toast, and without it there is an alert to be drawn.
 */
export function useTradeStatusChange(
  place: EventParams['selling_status']['place'],
  leavePage?: () => void,
) {
  const { AuthStore, ProductStore } = useStore();
  const toast = useToast();
  const [alert, setAlert] = useState<AlertProps['alertType']>();
  const requests = useRequest('postStoresProductsProductidReservation', 'write');

  function report({ product, status, partnerId }: Change): void {
    const { id = -1, price = 0, user } = product;
    trackEvent('selling_status', {
      ...{ status: names[status], place, buyer_id: partnerId, product_id: id },
    });
    if (status !== 2) return;
    trackEvent('purchase_front', { price, seller_id: user?.id ?? -1, product_id: id });
    if (!AuthStore.userInfo) return;
    const sold = (AuthStore.userInfo.seller_counts?.sold_order_count ?? 0) + 1;
    oneSignalSendTag('purchase_front', sold);
    oneSignalAddTrigger('purchase_front', sold);
  }

  /** Gives the product as it is now, or nothing when it stayed as it was. */
  async function change(asked: Change): Promise<ProductData | undefined> {
    const { product, status, partnerId } = asked;
    try {
      const body = { status, user_id: partnerId };
      const answer = await requests.run(async (config) => {
        const id = product.id ?? -1;
        try {
          return await postStoresProductsProductidReservation(id, body, config);
        } catch (error) {
          // The answer may be lost, and the trade stand as it was asked for.
          const isUnclear = (errorStatus(error) ?? 500) >= 500 && !isCanceled(error);
          const now = isUnclear && (await getStoresProductsProductid(id).catch(() => undefined));
          if (now && product.status !== status && now.data.status === status) return now;
          throw error;
        }
      });
      if (answer?.status !== 200) return undefined;
      // Back on sale, it has no order any more, and the answer names none.
      ProductStore.updateProductListItem({ order: undefined, ...answer.data, status });
      toast.hideAll();
      if (status === 1) toast.show('blockNewChatReserved');
      if (status === 2) toast.show('tradeCompleteMessage', { data: { icon: 'check' } });
      report(asked);
      return answer.data;
    } catch (error) {
      const isPaying = errorCode(error) === CODE_PAYMENT;
      if (isPaying && !leavePage) {
        setAlert('productPaymentProgressBlockStatusChange');
        return undefined;
      }
      failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
      if (isPaying) leavePage?.();
      return undefined;
    }
  }

  return { change, alert, closeAlert: () => setAlert(undefined) };
}
