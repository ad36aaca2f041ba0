import { useState } from 'react';
import { errorCode } from '@/api/errors';
import { getStoresProductsProductid, postStoresProductsProductidReservation } from '@/api/products';
import { sameId } from '@/foundation/sameId';
import type { EventParams } from '@/foundation/tracking/events';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { ProductData, TradeStatus } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import type { AlertProps } from '@/ui/alert/Alert';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Error code: a safe payment is in progress. */
const CODE_PAYMENT = 20202;

const names = ['selling', 'reserve', 'sold'] as const;

type Change = { product: Partial<ProductData>; status: TradeStatus; partnerId: number };

/**
 * Changes a product's trade status. The service refuses that during a safe payment: `leavePage` is
 * then called after the toast; without `leavePage`, the caller has to draw the returned alert.
 */
export function useTradeStatusChange(
  place: EventParams['selling_status']['place'],
  leavePage?: () => void,
) {
  const { AuthStore, ProductStore } = useStore();
  const toast = useToast();
  const [alert, setAlert] = useState<AlertProps['alertType']>();
  const requests = useRequest('postStoresProductsProductidReservation', 'write');
  // Repeating a sale would count it twice.
  const changeOnce = useCreateOnce<Change, ProductData>();

  function report({ product, status, partnerId }: Change): void {
    const { id = -1, price = 0, user } = product;
    trackEvent('selling_status', {
      status: names[status],
      place,
      buyer_id: partnerId,
      product_id: id,
    });
    if (status !== 2) return;
    trackEvent('purchase_front', { price, seller_id: user?.id ?? -1, product_id: id });
    if (!AuthStore.userInfo) return;
    const sold = (AuthStore.userInfo.seller_counts?.sold_order_count ?? 0) + 1;
    oneSignalSendTag('purchase_front', sold);
    oneSignalAddTrigger('purchase_front', sold);
  }

  async function send({ product, status, partnerId }: Change): Promise<ProductData | undefined> {
    const body = { status, user_id: partnerId };
    const answer = await requests.run((config) =>
      postStoresProductsProductidReservation(product.id ?? -1, body, config),
    );
    return answer?.status === 200 ? (answer.data ?? product) : undefined;
  }
  /** Loads the product and returns it if it already has the requested status. */
  async function find({ product, status, partnerId }: Change): Promise<ProductData | undefined> {
    const { data } = await getStoresProductsProductid(product.id ?? -1);
    const isWithThem = data.under_reservations?.some(({ id }) => sameId(id, partnerId));
    return data.status === status && (status === 0 || isWithThem) ? data : undefined;
  }
  function finish(requested: Change, changed: ProductData): void {
    const { status } = requested;
    ProductStore.publishTradeStatus({ ...changed, status });
    toast.hideAll();
    if (status === 1) toast.show('blockNewChatReserved');
    if (status === 2) toast.show('tradeCompleteMessage', { data: { icon: 'check' } });
    report(requested);
  }

  /** Resolves with the changed product, or nothing if it wasn't changed. */
  async function change(requested: Change): Promise<ProductData | undefined> {
    try {
      return await changeOnce(requested, {
        create: () => send(requested),
        find,
        onCreated: (changed) => finish(requested, changed),
      });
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

  return { change, isChanging: requests.isLoading, alert, closeAlert: () => setAlert(undefined) };
}
