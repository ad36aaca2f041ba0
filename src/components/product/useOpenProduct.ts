import type { ProductData } from '@/api/types';
import { SCREEN_PRODUCT_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import { useOpenOnce } from '@/navigation/useOpenOnce';

type OpenProduct = (product: ProductData, entryPoint: string, before?: () => void) => void;

/** Opens a product's page once, until its card's screen has the focus again. */
export function useOpenProduct(): OpenProduct {
  const openOnce = useOpenOnce();
  return (product, entryPoint, before) =>
    openOnce(() => {
      before?.();
      const { id = -1, price = 0, title = '', images, image } = product;
      const picture = !images && image?.url ? { images: [{ url: image.url }] } : undefined;
      const productData = { id, price, title, ...picture };
      push(SCREEN_PRODUCT_DETAIL, { productId: id, productData, entryPoint });
    });
}
