import { SCREEN_MY_PROFILE_PRODUCT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import type { ProductData } from '@/records';
import { withLike } from '@/stores/merge';
import { createOptimisticToggles, isAccepted } from '@/stores/optimisticToggles';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';

const likes = createOptimisticToggles<number>();

/** The product to draw, in an `observer`, including a pending like. */
export const shownProduct = (product: ProductData): ProductData =>
  likes.over(product.id, product, withLike);

function interestOf({ activity, categories }: ProductData): string {
  const category = categories?.[0]?.name;
  return `${activity?.name ?? ''}${category ? `_${category}` : ''}`;
}

/** Likes or unlikes a product and shows the toast. Failures are only passed to `onFailure`. */
export function useProductLike(
  onFailure?: (error: unknown) => void,
): (product: ProductData, tag?: string) => Promise<void> {
  const { ProductStore } = useStore();
  const toast = useToast();

  return async (product, tag = interestOf(product)) => {
    const send = (willLike: boolean) => {
      const before = withLike(product, !willLike);
      return isAccepted(() =>
        willLike
          ? ProductStore.postUsersAddLikeGoodsAsync(before)
          : ProductStore.deleteUsersAddLikeGoodsAsync(before),
      );
    };
    const isLiked = await likes
      .toggle(product.id, Boolean(product.is_like), send)
      // The store has reported the failure, and the button shows the old state again.
      .catch((error) => {
        onFailure?.(error);
        return undefined;
      });
    if (isLiked === undefined) return;
    toast.show(isLiked ? 'addedFavorite' : 'deletedFavorite', {
      data: {
        icon: 'check',
        button: {
          text: strings.check,
          handlePressBtn: () => openOrReturn(SCREEN_MY_PROFILE_PRODUCT, { listType: 'like' }),
        },
      },
    });
    if (isLiked) {
      trackEvent('pinned_product', { product_id: product.id ?? -1 });
      oneSignalSendTag('pinned_product', tag);
    }
  };
}
