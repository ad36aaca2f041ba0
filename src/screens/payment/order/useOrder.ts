import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { errorCode, errorStatus, isCanceled } from '@/api/errors';
import { getPaymentsOrdersOrdernumber } from '@/api/payments';
import { getStoresProductsProductid } from '@/api/products';
import { useEvent } from '@/foundation/useEvent';
import { useForegroundWhenFocused } from '@/navigation/useForegroundWhenFocused';
import type { Order, ProductData } from '@/records';
import { enqueueRequest } from '@/stores/requests';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useRequest } from '@/stores/useRequest';
import { useGuardedChange } from '@/ui/basic/doubleTapGuard';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { useSeenOrder } from '../useSeenOrder';

const NOT_YOURS = [25101, 25102];
const GONE = [25103, 25104, 25105];

/** The product as it was when ordered. */
function asOrdered(product: Partial<ProductData>, order: Order): Partial<ProductData> {
  const {
    title = '',
    price = 0,
    status = 0,
    is_secure_payment,
    image_url = '',
  } = order.products[0] ?? {};
  return {
    ...product,
    title,
    price,
    status,
    is_secure_payment: Boolean(is_secure_payment),
    image: { id: -1, ...product.images?.[0], url: image_url },
  };
}

/** An order with its product, reloaded whenever the screen gets the focus or the order changes. */
export function useOrder(
  orderNumber: string,
  givenProduct: Partial<ProductData> | undefined,
  onRefused: () => void,
) {
  const toast = useToast();
  const navigation = useNavigation();
  const [order, setOrder] = useState<Order>();
  useGuardedChange(order?.order_status);
  const [product, setProduct] = useState(givenProduct);
  const [hasFailed, setHasFailed] = useState(false);
  // A pending order may still be paid in another app.
  useSeenOrder(order && order.order_status !== 'pending' ? orderNumber : undefined);
  const orders = useRequest('getPaymentsOrdersOrdernumber');
  const products = useRequest('getStoresProductsProductid');

  const loadProduct = (id: number) =>
    products
      .run((config) => getStoresProductsProductid(id, config), { apply: setProduct })
      .catch((error: unknown) => {
        if (!errorStatus(error)) return;
        failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
      });
  const show = (loaded: Order) => {
    setOrder(loaded);
    if (product) setProduct(asOrdered(product, loaded));
    else loadProduct(loaded.products[0]?.id ?? -1);
  };
  const request = (isForced = false) =>
    orders.run((config) => getPaymentsOrdersOrdernumber(orderNumber, config), {
      apply: show,
      isForced,
    });
  const load = useEvent(async () => {
    setHasFailed(false);
    try {
      // A request that is already running may return the state before the user's change.
      await enqueueRequest(() => request()).answer;
    } catch (error) {
      if (isCanceled(error)) return;
      setHasFailed(true);
      if (!errorStatus(error)) return;
      const code = errorCode(error) ?? 0;
      failureToast(toast, error, {
        refused: NOT_YOURS.includes(code) ? 'errorAccessFail' : undefined,
        gone: GONE.includes(code) ? 'errorAccessFail' : undefined,
      });
      onRefused();
    }
  });
  /**
   * Loads the order's current state. Resolves with nothing if that fails; the page then stays as it
   * is.
   */
  const refetch = async (): Promise<Order | undefined> => {
    const response = await request(true)
      // The app has returned to the foreground, which reloads the order too.
      .catch((error) => (isCanceled(error) ? enqueueRequest(() => request()).answer : undefined))
      .catch(() => undefined);
    return response?.status === 200 ? response.data : undefined;
  };
  useFocusEffect(
    useCallback(() => {
      load();
    }, []),
  );
  /** A purchase replaces a reservation, whose order no longer exists then. */
  const leaveIfGone = (error: unknown) => {
    if (GONE.includes(errorCode(error) ?? 0)) onRefused();
  };
  // The buyer may have transferred the money in the bank's app.
  useForegroundWhenFocused(() => {
    if (order) request(true).catch(leaveIfGone);
  });
  /** Waits for a request that is running, even the first one: its answer may be older. */
  const reload = () => {
    if (navigation.isFocused()) enqueueRequest(() => request()).answer.catch(leaveIfGone);
  };
  useRecordEvent('created', (kind) => kind === 'order' && reload());
  // The first list of the chats may be newer than this page, and isn't announced by 'created'.
  useRecordEvent('traded', (_id, _status, latest) => {
    const isThis = latest?.order_number === orderNumber;
    if (isThis && latest.order_status !== order?.order_status) reload();
  });

  return { order, product, hasFailed, load, refetch };
}
