import { SCREEN_PRODUCT_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { ProductData } from '@/records';

/** Opens a product's page with what its card knows. */
export function openProduct(product: ProductData, entryPoint?: string): void {
  const { id = -1, price = 0, title = '', images, image } = product;
  const picture = !images && image?.url ? { images: [{ url: image.url }] } : undefined;
  const productData = { id, price, title, ...picture };
  push(SCREEN_PRODUCT_DETAIL, { productId: id, productData, entryPoint });
}
