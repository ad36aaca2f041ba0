import { useNavigation } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { useEffect, useMemo, useState } from 'react';
import { errorStatus, isCanceled, isForbiddenOrMissing } from '@/api/errors';
import {
  getStoresProductsProductid,
  getStoresProductsProductidReviews,
  getStoresProductsProductidSeller,
} from '@/api/products';
import { SCREEN_PRODUCT_DETAIL } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { isVendor } from '@/foundation/trade/vendor';
import { useEvent } from '@/foundation/useEvent';
import { leave } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useFlowEnd } from '@/navigation/useFlowEnd';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useWhenSeen } from '@/navigation/useWhenSeen';
import type { ProductData, Review, SellerData } from '@/records';
import { publish } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { useRecord } from '@/stores/useRecord';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useRequest } from '@/stores/useRequest';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import { useRecordFailure } from '@/ui/page/useRecordFailure';
import { useViewReport } from './useViewReport';

const REVIEWS = 5;
const failures = { refused: 'errorAccessFail', gone: 'errorNotfoundPost' } as const;

/**
 * A product with its seller and reviews, reloaded whenever its page gets the focus. The returned
 * object is memoised, so that the sections that use it are redrawn only when one of them changes.
 */
export function useProductPage() {
  const store = useStore();
  const { AuthStore, ProductStore } = store;
  const [{ productId = -1, productData, entryPoint, popToStep }] =
    useScreenParams(SCREEN_PRODUCT_DETAIL);
  // The record from a list has little more than title, price and first picture.
  const [product, startLoad] = useRecord('product', productData as ProductData | undefined);
  const [seller, startSellerLoad] = useRecord<'person', SellerData>('person');
  const [reviews] = useState(() => observable.box<readonly Review[]>([], { deep: false }));
  const [state, setState] = useState<'waiting' | 'loaded' | 'failed'>('waiting');
  const products = useRequest('getStoresProductsProductid');
  const sellers = useRequest('getStoresProductsProductidSeller');
  const ratings = useRequest('getStoresProductsProductidReviews');
  const reportView = useViewReport(entryPoint);
  const leavePage = useEvent(() => leave(popToStep));
  useFlowEnd(popToStep, leavePage);
  const navigation = useNavigation();
  const leaveThis = useLeaveThis();
  /** Closes the page, because the product was removed or hidden. */
  const close = useEvent(() => {
    products.cancel();
    leaveThis(popToStep);
  });
  const showFailure = useRecordFailure(failures, leavePage);

  const loadReviews = useEvent(() => {
    ratings
      .run((config) =>
        getStoresProductsProductidReviews(productId, { ...config, params: { page_size: REVIEWS } }),
      )
      .then((answer) => {
        if (answer?.status === 200) runInAction(() => reviews.set(answer.data.results ?? []));
      })
      .catch(() => undefined);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each product
  useEffect(loadReviews, [productId]);
  useRecordEventsWhenFocused(
    (notify) => ({ created: (kind) => kind === 'review' && notify() }),
    loadReviews,
  );
  const load = useEvent(async (): Promise<ProductData | undefined> => {
    // The reviews have often failed for the same reason.
    if (state === 'failed') loadReviews();
    setState((last) => (last === 'failed' ? 'waiting' : last));
    // The service counts the view even if the user leaves before the response.
    publish(store, ({ viewed }) => viewed?.());
    const setProduct = startLoad();
    const setSeller = startSellerLoad();
    const sellerAnswer = sellers
      .run((config) => getStoresProductsProductidSeller(productId, config), { isForced: true })
      .then((answer) => {
        // Applied before the product arrives: the buttons depend on whose it is. After a failure the
        // last known seller stays.
        if (answer?.data) setSeller(answer.data);
        return answer?.data;
      })
      .catch(() => undefined);
    try {
      const answer = await products.run(
        async (config) => {
          const loaded = await getStoresProductsProductid(productId, config);
          // Awaited within the request, so that a newer load also cancels this.
          await sellerAnswer;
          return loaded;
        },
        { isForced: true },
      );
      if (answer?.status !== 200) return undefined;
      const found = answer.data || undefined;
      setProduct(found);
      setState('loaded');
      reportView(found, (await sellerAnswer) ?? seller);
      return found;
    } catch (error) {
      // A newer request is running, or the page is closing.
      if (isCanceled(error)) return undefined;
      // The seller is deleting the product. Its chats report that before the response arrives, and
      // the page reloads.
      if (ProductStore.isLoadingProductDelete) return undefined;
      setState((last) => (last === 'waiting' ? 'failed' : last));
      if (errorStatus(error)) {
        showFailure(error, () => ProductStore.removeProductList(productId));
      }
      return undefined;
    }
  });
  /** Reloads after a refused action, because the product may have been removed meanwhile. */
  const reloadAfterRefusal = useEvent((error: unknown) => {
    if (isForbiddenOrMissing(error)) load();
  });
  // Reloads on focus: meanwhile the buyer may have paid, or the status was changed on another
  // phone.
  useWhenSeen(load);
  useRecordEvent('traded', (id, status) => {
    // Without a status, anything about the trade may have changed.
    const isKnown = status !== undefined && status === (product?.status ?? status);
    if (sameId(id, productId) && !isKnown && navigation.isFocused()) load();
  });

  const sellerId = seller?.id ?? product?.user?.id;
  useLeaveOnEvent('blocked', sellerId);
  const { id: userId, seller_counts } = AuthStore.userInfo ?? {};
  const isOwner = sameId(sellerId, userId);
  // Records from lists don't name the seller, but somebody who sells nothing can't be it.
  const isVisitor =
    !isOwner &&
    (sellerId !== undefined || state === 'loaded' || seller_counts?.all_product_count === 0);
  return useMemo(
    () => ({
      productId: product?.id ?? productId,
      product,
      seller,
      /** A getter, because it is observable. Read it in an observer. */
      get reviews() {
        return reviews.get();
      },
      /** Whether the record has loaded; before that, the one from a list may be shown. */
      state,
      load,
      reloadAfterRefusal,
      leavePage,
      close,
      /** Neither of the two until it is known whose product it is. */
      isOwner,
      isVisitor,
      isFromVendor: isVendor(seller ?? product?.user),
      status: product?.status ?? 0,
      isChosenBuyer: Boolean(product?.under_reservations?.some(({ id }) => sameId(id, userId))),
    }),
    [productId, product, seller, reviews, state, isOwner, isVisitor, userId],
  );
}

export type ProductPage = ReturnType<typeof useProductPage>;
