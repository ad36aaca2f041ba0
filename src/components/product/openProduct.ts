import { SCREEN_PRODUCT_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { ProductData } from '@/records';

/** Opens a product's page, passing on its card's data: owner and like state are needed at once. */
export function openProduct(product: ProductData, entryPoint?: string): void {
  const { id = -1, price = 0, title = '', images, image, user, is_like, like_count } = product;
  const picture = !images && image?.url ? { images: [{ url: image.url }] } : undefined;
  const productData = { id, price, title, user, is_like, like_count, ...picture };
  push(SCREEN_PRODUCT_DETAIL, { productId: id, productData, entryPoint });
}
