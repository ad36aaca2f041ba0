import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { share } from '@/foundation/share';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { ProductData } from '@/records';

export function shareProduct(product: ProductData) {
  const { id, activity, categories } = product;
  const kind = `${activity?.name ?? ''},${(categories?.[0]?.name ?? '').replaceAll('/', ',')}`;
  const text = fillText(strings.share_message_goods, kind);
  return share(text, `${WEB_SERVICE_ORIGIN}/goods/${id}`, 'second', product);
}
