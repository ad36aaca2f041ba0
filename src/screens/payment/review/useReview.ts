import { useEffect, useState } from 'react';
import { errorCode, errorStatus } from '@/api/errors';
import {
  getPaymentsOrdersOrdernumber,
  getPaymentsOrdersOrdernumberReviewAsReviewer,
  getReviewsReviewid,
} from '@/api/payments';
import { getStoresProductsProductid } from '@/api/products';
import { useEvent } from '@/foundation/useEvent';
import type { Order, ProductData, Review } from '@/records';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

type Opened = {
  productData?: Partial<ProductData>;
  reviewData?: Partial<Review>;
  orderNumber?: string;
};

/** "failed": it is unknown whether there is a review. */
type State = 'loading' | 'failed' | 'known';

/** The review with its product, or what is known of the trade while there is no review. */
export function useReview({ productData, reviewData, orderNumber }: Opened, onRefused: () => void) {
  const [product, setProduct] = useState(productData);
  const [review, setReview] = useState(reviewData);
  const [order, setOrder] = useState<Order>();
  const [state, setState] = useState<State>('loading');
  const reviews = useRequest('getReviewsReviewid');
  const others = useRequest('getStoresProductsProductid');
  const toast = useToast();

  const loadProduct = () =>
    others.run((config) => getStoresProductsProductid(product?.id ?? -1, config), {
      ignoresBlock: true,
      apply: setProduct,
    });
  const loadOrder = (number: string) =>
    others.run((config) => getPaymentsOrdersOrdernumber(number, config), {
      name: 'getPaymentsOrdersOrdernumber',
      ignoresBlock: true,
      apply: (loaded) => {
        setOrder(loaded);
        const options = loaded.products[0]?.options;
        if (options) setProduct((last) => ({ ...last, options }));
      },
    });
  const loadReview = () =>
    reviews.run(
      (config) =>
        orderNumber
          ? getPaymentsOrdersOrdernumberReviewAsReviewer(orderNumber, config)
          : getReviewsReviewid(review?.id ?? -1, config),
      {
        apply: (loaded) => {
          if (!loaded) return;
          if (loaded.product) setProduct((last) => ({ ...last, ...loaded.product }));
          setReview(loaded);
        },
      },
    );

  const find = async (): Promise<State> => {
    if (!orderNumber && !review?.id) {
      if (product?.id) await loadProduct().catch(() => undefined);
      return 'known';
    }
    try {
      await loadReview();
    } catch (error) {
      const status = errorStatus(error);
      if (status === undefined) return 'failed';
      if (status === 404 && orderNumber) {
        // There is no review yet.
        await loadOrder(orderNumber).catch(() => undefined);
        return 'known';
      }
      const isStranger = [15101, 15102].includes(errorCode(error) ?? 0);
      failureToast(toast, error, {
        refused: isStranger ? 'noPermissionWriteReview' : undefined,
        gone: 'errorNotfoundReview',
      });
      onRefused();
    }
    return 'known';
  };
  const load = useEvent(async () => {
    setState('loading');
    setState(await find());
  });
  useEffect(() => {
    load();
  }, []);
  return { product, review, order, state, load };
}
