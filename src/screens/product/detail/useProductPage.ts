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
 * The product of a page with its seller, as it is each time that the page comes to the front. The
 * object is memoised, so that the sections that get it are redrawn only when one of them changes.
 */
export function useProductPage() {
  const store = useStore();
  const { AuthStore, ProductStore } = store;
  const [{ productId = -1, productData, entryPoint, popToStep }] =
    useScreenParams(SCREEN_PRODUCT_DETAIL);
  // Lists know a product by little more than its title, price and first picture.
  const [product, ask] = useRecord('product', productData as ProductData | undefined);
  const [seller, askSeller] = useRecord<'person', SellerData>('person');
  const [reviews] = useState(() => observable.box<readonly Review[]>([], { deep: false }));
  const [state, setState] = useState<'waiting' | 'loaded' | 'failed'>('waiting');
  const products = useRequest('getStoresProductsProductid');
  const sellers = useRequest('getStoresProductsProductidSeller');
  const ratings = useRequest('getStoresProductsProductidReviews');
  const reportView = useViewReport(entryPoint);
  const leavePage = useEvent(() => leave(popToStep));
  const navigation = useNavigation();
  const leaveThis = useLeaveThis();
  /** There is nothing to see here any more. */
  const close = useEvent(() => leaveThis(leavePage));
  const tellFailure = useRecordFailure(failures, leavePage);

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
    (note) => ({ created: (kind) => kind === 'review' && note() }),
    loadReviews,
  );
  const load = useEvent(async (): Promise<ProductData | undefined> => {
    // They have often failed as well.
    if (state === 'failed') loadReviews();
    setState((last) => (last === 'failed' ? 'waiting' : last));
    // The service counts it, though the user may leave before the answer.
    publish(store, ({ viewed }) => viewed?.());
    const setProduct = ask();
    const setSeller = askSeller();
    const sellerAnswer = sellers
      .run((config) => getStoresProductsProductidSeller(productId, config), { isForced: true })
      .catch(() => undefined);
    try {
      const answer = await products.run(
        async (config) => {
          const loaded = await getStoresProductsProductid(productId, config);
          // A newer load ends the waiting for the seller, too.
          await sellerAnswer;
          return loaded;
        },
        { isForced: true },
      );
      if (answer?.status !== 200) return undefined;
      // Whose page it is doesn't change because the seller can't be loaded.
      const foundSeller = (await sellerAnswer)?.data || seller;
      const found = answer.data || undefined;
      setProduct(found);
      setSeller(foundSeller);
      setState('loaded');
      reportView(found, foundSeller);
      return found;
    } catch (error) {
      // A newer one is under way.
      if (isCanceled(error)) return undefined;
      setState((last) => (last === 'waiting' ? 'failed' : last));
      if (errorStatus(error)) {
        tellFailure(error, () => ProductStore.removeProductList(productId));
      }
      return undefined;
    }
  });
  /** Something was refused here: the product may have gone while it was looked at. */
  const lookAgain = useEvent((error: unknown) => {
    if (isForbiddenOrMissing(error)) load();
  });
  // The other side pays, or the trade is changed on another phone.
  useWhenSeen(load);
  useRecordEvent('traded', (id, status) => {
    const isKnown = status !== undefined && status === (product?.status ?? status);
    if (sameId(id, productId) && !isKnown && navigation.isFocused()) load();
  });

  const sellerId = seller?.id ?? product?.user?.id;
  useLeaveOnEvent('blocked', sellerId);
  const userId = AuthStore.userInfo?.id;
  return useMemo(
    () => ({
      productId: product?.id ?? productId,
      product,
      seller,
      /** To be read in an observer. */
      get reviews() {
        return reviews.get();
      },
      /** Whether the service has answered once; before, what a list knew may show. */
      state,
      load,
      lookAgain,
      leavePage,
      close,
      isOwner: sameId(sellerId, userId),
      isFromVendor: isVendor(seller ?? product?.user),
      status: product?.status ?? 0,
      isChosenBuyer: Boolean(product?.under_reservations?.some(({ id }) => sameId(id, userId))),
    }),
    [productId, product, seller, reviews, state, sellerId, userId],
  );
}

export type ProductPage = ReturnType<typeof useProductPage>;
