import { ProductSimpleListItem } from '@/components/product/ProductSimpleListItem';
import type { OrderSummary, ProductData } from '@/records';

/** A small card for a product or an order, whose picture has another field name. */
export function ProfileProductSimpleListItem({ data }: { data: ProductData | OrderSummary }) {
  if (!('product' in data) || !data.product)
    return <ProductSimpleListItem data={data as ProductData} />;
  const { id, title, price, image_url } = data.product;
  const image = image_url ? { url: image_url } : undefined;
  return <ProductSimpleListItem data={{ id, title, price, image }} />;
}
