import { useEffect, useRef } from 'react';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import type { ProductData, SellerData } from '@/records';

/** Reports a view of the product once, and when its page is left. */
export function useViewReport(entryPoint = 'second_list') {
  const viewed = useRef<ProductData>(undefined);
  const reportExit = useEvent(() =>
    oneSignalAddTrigger('exit_view_second', viewed.current?.activity?.name),
  );
  useEffect(() => () => reportExit(), []);

  return (product?: ProductData, seller?: SellerData) => {
    const isFirst = !viewed.current;
    viewed.current = product;
    if (!isFirst || !product) return;
    const interest = `${product.activity?.name ?? ''}_${product.categories?.[0]?.name ?? ''}`;
    const nickname = seller?.nickname ?? '';
    trackEvent('view_second', {
      place: entryPoint,
      product_id: product.id,
      writer_id: seller?.id ?? -1,
      nickname,
      title: product.title ?? '',
      activity_product: interest,
    });
    oneSignalSendTag('view_second', interest);
    oneSignalAddTrigger('view_second', `${interest},${nickname}`);
  };
}
