import { SCREEN_MY_PROFILE_PRODUCT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import type { ProductData } from '@/records';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';

function interestOf({ activity, categories }: ProductData): string {
  const category = categories?.[0]?.name;
  return `${activity?.name ?? ''}${category ? `_${category}` : ''}`;
}

/** Likes a product or takes the like back, and says so. */
export function useProductLike(): (product: ProductData, tag?: string) => Promise<void> {
  const { ProductStore } = useStore();
  const toast = useToast();

  return async (product, tag = interestOf(product)) => {
    const wasLiked = Boolean(product.is_like);
    const request = wasLiked
      ? ProductStore.deleteUsersAddLikeGoodsAsync(product)
      : ProductStore.postUsersAddLikeGoodsAsync(product);
    // The store has reported a failure; the heart just stays as it is.
    const response = await request.catch(() => undefined);
    if (response?.status !== 200) return;
    toast.show(wasLiked ? 'deletedFavorite' : 'addedFavorite', {
      data: {
        icon: 'check',
        button: {
          text: strings.check,
          handlePressBtn: () => openOrReturn(SCREEN_MY_PROFILE_PRODUCT, { listType: 'like' }),
        },
      },
    });
    if (!wasLiked) {
      trackEvent('pinned_product', { product_id: product.id ?? -1 });
      oneSignalSendTag('pinned_product', tag);
    }
  };
}
