/*
 * Carries out the actions on a list's products and owns the alerts that belong to them. Removing
 * takes two steps: `controls.remove` only stores the product, which brings up a question in
 * `windows`, and the request starts once the user confirms. Failed edits and removals end in the
 * same alert.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { errorStatus } from '@/api/errors';
import { getStoresProductsProductid } from '@/api/products';
import { openProduct } from '@/components/product/openProduct';
import { useProductFailure } from '@/components/product/useProductFailure';
import { usePullUp } from '@/components/trade/usePullUp';
import { SCREEN_MODAL_PRODUCT_EDIT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useInFlightGuard } from '@/foundation/useInFlightGuard';
import { push } from '@/navigation/moves';
import { announce } from '@/platform/announce';
import type { ProductData } from '@/records';
import { enqueueRequest } from '@/stores/requests';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { Question } from '@/ui/alert/Question';

export type ProductControls = Record<
  'open' | 'edit' | 'remove' | 'pullUp',
  (product: ProductData) => void
>;

/**
 * The actions on products of a list. They belong to the list, because a row may be scrolled away
 * and unmounted before the response. The caller renders `windows`, which contains the alerts.
 */
export function useProductControls(listType: 'sell' | 'like') {
  const { ProductStore } = useStore();
  const navigation = useNavigation();
  const showPullUp = usePullUp();
  const edits = useRequest('getStoresProductsProductid');
  const failure = useProductFailure();
  // The product that the question is about. Clearing it closes the question.
  const [toDelete, setToDelete] = useState<ProductData>();

  const open = useEvent((product: ProductData) => {
    // Ignored while a product is being loaded for the form, so that one press doesn't open a page
    // just before the form appears over it.
    if (!edits.isLoading) openProduct(product, listType === 'like' ? 'pinned' : 'profile');
  });
  /** Loads the current product for the form. */
  const edit = useEvent(async (product: ProductData) => {
    try {
      const response = await edits.run((config) => getStoresProductsProductid(product.id, config));
      const originData = response?.status === 200 && response.data;
      // The user may have left the list during the request, and the form must not open over
      // another screen.
      if (originData && navigation.isFocused()) push(SCREEN_MODAL_PRODUCT_EDIT, { originData });
    } catch (error) {
      failure.showFailure(error);
      // A 404 means that the product no longer exists on the server, so the store is told besides
      // showing the alert.
      if (errorStatus(error) === 404) ProductStore.onOwnProductDeleted(product.id);
    }
  });
  const pullUp = useEvent((product: ProductData) => showPullUp(product, 'selling_product_list'));
  // The first object is kept in state, so the memoized rows get the same `controls` in each
  // render. This works only with functions that don't go stale, such as a state setter or those
  // from useEvent. A plain closure would keep the values of the first render.
  const [controls] = useState<ProductControls>({ open, edit, remove: setToDelete, pullUp });

  const remove = useInFlightGuard(async (product: ProductData) => {
    try {
      // Another deletion may still be in flight.
      const { answer } = enqueueRequest(() =>
        listType === 'sell'
          ? ProductStore.deleteStoresProductsProductidAsync(product)
          : ProductStore.deleteUsersAddLikeGoodsAsync(product),
      );
      // The announcement waits for the answer, so a failed removal shows the alert and isn't
      // announced as done.
      await answer;
      const done =
        listType === 'sell' ? strings.deleted : `${strings.like_product} ${strings.release}`;
      announce(`${product.title}, ${done}`);
    } catch (error) {
      failure.showFailure(error);
    }
  });
  const windows = (
    <>
      {toDelete && (
        <Question
          alertType={listType === 'sell' ? 'deleteProuctPost' : 'deleteLikeList'}
          props={{ about: toDelete.title }}
          onYes={() => remove(toDelete)}
          onClose={() => setToDelete(undefined)}
        />
      )}
      {failure.alert}
    </>
  );
  return { controls, windows };
}
